namespace NSGameTask;

using NSCopperKettle.Repository;
using NSGameTask.Model;

public sealed class OnboardingTaskRepository : JsonRepository<OnboardingTaskRepository, OnboardingTask>
{
    protected override string JsonFile() => "GameTask/OnboardingTask.json";
}

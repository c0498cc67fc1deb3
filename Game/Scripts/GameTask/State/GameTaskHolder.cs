namespace NSGameTask.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class GameTaskHolder;

public sealed class OnboardingTaskHolder;

namespace NSGameTask.Save;

public sealed class GameTaskHolder;

public sealed class OnboardingTaskHolder;

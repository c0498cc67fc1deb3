namespace NSGameTask.Model;

public sealed class DailyLogin(string args) : GameTaskInstance(args);
public sealed class FinishDailyTask(string args) : GameTaskInstance(args);
public sealed class GetAffinity(string args) : GameTaskInstance(args);

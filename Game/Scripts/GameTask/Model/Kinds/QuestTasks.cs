namespace NSGameTask.Model;

public sealed class CompleteQuest(string args) : GameTaskInstance(args);
public sealed class CompleteQuestByQuestTime(string args) : GameTaskInstance(args);
public sealed class AcquireComponentFfromQuest(string args) : GameTaskInstance(args);

namespace NSQuillet;

using System.Threading.Tasks;
using Quillet;

/// <summary>Ends a quiz from within, as its close button does.</summary>
[CommandAlias("leave")]
public sealed class Leave : Command
{
    public override Task Run(Story story, StoryToken token)
    {
        QuilletController.Instance.CloseQuillet();
        return Task.CompletedTask;
    }
}

namespace CopperKettle.Tests.Stories;

using Quillet;

public sealed class StoryCheckTests
{
    [Theory]
    [InlineData("- Hello.\nMaren: I'm not here.", "2: Maren isn't there")]
    [InlineData("background tavern\nstop\n- Nobody reads this.", "3: no way leads here")]
    [InlineData("label Round\nwait 1\ngoto Round", "1: it never ends")]
    [InlineData("set Soup = 1\nif Soup = 1 goto Eat\n- No soup.\nlabel Eat\n- Soup.", "3: no way leads here")]
    [InlineData("return", "1: nothing called this part")]
    [InlineData("draw Next from=Question", "1: no label begins with \"Question\"")]
    [InlineData("character Maren\ngosub Greet\nMaren: Bye.\nstop\nlabel Greet\nMaren: Hello.\nreturn", "")]
    [InlineData("if G_Quiz_Energy < 1 goto Empty\n- Tea!\nlabel Empty\n- No tea.", "")]
    public void Every_way_through_a_story_is_walked(string script, string mistake) =>
        Assert.Equal(mistake, string.Join('\n', new StoryWalk(ScriptReader.Read("Test", script)).Mistakes().Select(m => $"{m.Line}: {m.Text}").Take(1)));
}

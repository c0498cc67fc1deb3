namespace CopperKettle.Tests.Stories;

using Quillet;

public sealed class ScriptTests
{
    [Theory]
    [InlineData("1 + 2 * 3 = 7", true)]
    [InlineData("(1 + 2) * 3 = 9 and not false", true)]
    [InlineData("Soup < 1", false)]
    [InlineData("soup - 1 = 1", true)]
    [InlineData("Unset = 0 and Unset = \"\" and not Unset", true)]
    [InlineData("Guest = \"Maren\" or Soup / 0 = 1", true)]
    [InlineData("Guest + 1 != \"Maren1\"", false)]
    [InlineData("-2 >= -1", false)]
    public void Conditions(string text, bool isTrue)
    {
        var known = new Dictionary<string, object?>(StringComparer.OrdinalIgnoreCase) { ["Soup"] = 2f, ["Guest"] = "Maren" };
        Assert.Equal(isTrue, Expression.Read(text).IsTrue(name => known.GetValueOrDefault(name)));
    }

    [Theory]
    [InlineData("dance Maren", "there is no command 'dance'")]
    [InlineData("background tavern speed=2", "'background' has no 'speed'")]
    [InlineData("wait long", "'long' is no number")]
    [InlineData("wait", "'wait' needs a value")]
    [InlineData("goto Nowhere", "there is no label 'Nowhere'")]
    [InlineData("choice \"Eat\" goto=Nowhere", "there is no label 'Nowhere'")]
    [InlineData("choice Eat soup", "one with spaces stands in double quotes")]
    [InlineData("if Soup < goto Here", "something is missing")]
    [InlineData("set Soup", "sets no variable")]
    [InlineData("label Here", "the label 'Here' is there twice")]
    public void A_mistake_has_its_line(string line, string reason)
    {
        var error = Assert.Throws<ScriptException>(() => ScriptReader.Read("Test", $"; A comment.\nlabel Here\n\n{line}"));
        Assert.StartsWith("Test.story:4: ", error.Message);
        Assert.Contains(reason, error.Message);
    }
}

namespace Hollix.Tests;

public sealed class MistakeTests : TemplateScreen
{
    [Theory]
    [InlineData("<Lable/>", "Unknown element <Lable>. Did you mean 'Label'?")]
    [InlineData("<Label text='a' colour='ink'/>", "<Label> has no 'colour'. Did you mean 'Color'?")]
    [InlineData("<Label style='headign'/>", "There is no text style 'headign'. Did you mean 'heading'?")]
    [InlineData("<Button style='loud'/>", "There is no button style 'loud'.")]
    [InlineData("<Image sprite='godl'/>", "There is no sprite 'godl'. Did you mean 'gold'?")]
    [InlineData("<Label key='Nobody wrote this'/>", "There is no text 'Nobody wrote this'.")]
    [InlineData("<Node size='wide'/>", "size: 'wide' is no number.")]
    [InlineData("<Node anchor='middle'/>", "anchor: 'middle' is none of top-left")]
    [InlineData("<Node with='Hollix.View.Particles'/>", "There is no component 'Hollix.View.Particles'. Did you mean 'Hollix.Particles'?")]
    [InlineData("<Node view='Hollix.Tests.TestView'><Node name='slots'/></Node>", "TestView needs 'titleText' (Label).")]
    [InlineData("<Node view='Hollix.Tests.TestView' item='none' titleText='l'><Label name='l'/><Node name='slots'/></Node>", "Item: There is no object 'none'.")]
    [InlineData("<Node view='Hollix.Tests.TestView'><Lable name='titleText'/><Node name='slots'/></Node>", "Unknown element <Lable>")]
    [InlineData("<Button click='OnTapp'/>", "click: No view above has an operation 'OnTapp' for 0 arguments.")]
    [InlineData("<Slider change='a.SetActive'/>", "change: There is no object 'a'.")]
    [InlineData("<Use template='Nowhere'/>", "There is no template 'Nowhere'.")]
    [InlineData("<Use template='Wrong'/>", "'Wrong' contains itself.")]
    [InlineData("<Node><Label></Node>", "The 'Label' start tag")]
    public void A_mistake_is_told_once_with_its_line(string text, string expected)
    {
        Templates.KnowsText = _ => false;
        Write("Wrong", $"<Node>\n{text}\n</Node>");
        var error = Assert.Single(Templates.Check());
        Assert.StartsWith(expected, error.Text);
        Assert.Equal(2, error.Line);
    }

    [Fact]
    public void All_mistakes_of_all_files_come_together_and_nothing_is_shown()
    {
        Write("Fine", "<Node/>");
        Write("One", "<Node>\n<Lable/>\n<Image sprite='nope'/></Node>");
        Write("Two", "<Use template='One' bent='true'/>");
        Assert.Equal(["One:2", "One:3", "Two:1"], Assert.Throws<TemplateException>(() => Templates.Create("Two", Canvas)).Errors
            .Select(e => $"{Path.GetFileNameWithoutExtension(e.File)}:{e.Line}"));
    }

    public override void Dispose()
    {
        Templates.KnowsText = _ => true;
        base.Dispose();
    }
}

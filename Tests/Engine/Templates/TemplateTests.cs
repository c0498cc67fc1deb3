namespace Hollix.Tests;

using System.Numerics;

public sealed class TestPair
{
    public string id = "";
    public Sprite? value;
    public int[] steps = [];
    public SceneObject? place;
}

public sealed class TestView : Component
{
    [Authored] Label titleText;
    [Authored] RectTransform[] slots;
    [Authored, Optional] SceneObject nothing;
    [Authored] float speed = 1;
    [Authored] List<TestPair> pictures = [];
    [Authored] Color color;
    public SceneObject? Item;
    public readonly List<object?> Heard = [];

    public (string Title, int Slots, float Speed, Color Color, List<TestPair> Pictures) Given =>
        (titleText.Text, slots.Length, speed, color, pictures);

    void OnTap() => Heard.Add("tap");
    void OnTapSlot(int number, Button button) => Heard.Add((number, button.Object.Name));
    void OnSlide(float value) => Heard.Add(value);
}

public sealed class TemplateTests : TemplateScreen
{
    const string Panel = """
        <Node view="Hollix.Tests.TestView" size="600 400" speed="2.5" color="teal">
          <Label name="titleText" text="Shop"/>
          <Button name="first" at="0 100" click="OnTap; OnTapSlot(3, self); window.Hide"/>
          <Slider name="slide" at="0 200" change="OnSlide"/>
          <Node name="window"><Node name="slots"/><Node name="slots"/></Node>
          <List field="pictures"><Row id="a" value="gold" place="window"/><Row id="b" value="crystal" steps="1, 2"/></List>
        </Node>
        """;

    [Fact]
    public void A_view_gets_its_parts_by_name_and_its_values_from_attributes()
    {
        var view = Show(Panel).Require<TestView>();
        var given = view.Given;
        Assert.Equal(("Shop", 2, 2.5f, Theme.Current.Colour("teal")), (given.Title, given.Slots, given.Speed, given.Color));
        Assert.Equal(["a gold 0", "b crystal 2"], given.Pictures.Select(p => $"{p.id} {p.value!.Name} {p.steps.Length}"));
        Assert.Null(view.Item);
    }

    [Fact]
    public void Controls_call_operations_of_their_own_copy()
    {
        var (one, two) = (Show(Panel), Templates.Create("Shown", Canvas));
        two.Rect.AnchoredPosition = new Vector2(700, 0);
        Run();
        Tap(two.Find("first")!);
        two.Find("slide")!.Require<Slider>().Value = 0.5f;
        Assert.Equal(["tap", (3, "first"), 0.5f], two.Require<TestView>().Heard);
        Assert.Empty(one.Require<TestView>().Heard);
        Assert.Same(two.Find("window"), two.Require<TestView>().Given.Pictures[0].place);
        Assert.False(two.Find("window")!.Active);
        Assert.True(one.Find("window")!.Active);
    }

    [Theory]
    [InlineData("at='10 20' size='30 40'", 10, 20, 30, 40)]
    [InlineData("anchor='bottom-right' at='10 20' size='30 40'", 760, 540, 30, 40)]
    [InlineData("anchor='center' size='200 100'", 300, 250, 200, 100)]
    [InlineData("fill='10 20 30 40'", 10, 20, 760, 540)]
    [InlineData("stretch='x' margin='24' at='0 8' size='0 50'", 24, 8, 752, 50)]
    public void Places_are_written_as_a_drawing_is_read(string place, float left, float top, float width, float height)
    {
        var box = Show($"<Node size='800 600'><Node name='box' {place}/></Node>").Find("box")!.Rect;
        var corner = Vector3.Transform(new Vector3(box.Min.X, box.Max.Y, 0), box.LocalToRoot) - new Vector3(-960, 540, 0);
        Assert.Equal((left, top, width, height), (corner.X, -corner.Y, box.Size.X, box.Size.Y));
    }

    [Fact]
    public void A_template_used_in_another_can_be_changed_part_by_part()
    {
        Write("Card", "<Node size='200 100'><Label name='title' text='none'/><Node name='inside' active='false'/></Node>");
        var card = Show("""
            <Column>
              <Use template="Card" name="one"/>
              <Use template="Card" name="two"><Part name="title" text="Two"/><Part name="inside" active="true"><Label name="more" text="More"/></Part></Use>
            </Column>
            """);
        Assert.Equal("none", card.Find("one/title")!.Require<Label>().Text);
        Assert.Equal("Two", card.Find("two/title")!.Require<Label>().Text);
        Assert.Equal("More", card.Find("two/inside/more")!.Require<Label>().Text);
        Assert.True(card.Find("two/inside")!.Active);
    }

    [Fact]
    public void The_hint_of_a_field_follows_the_language()
    {
        var input = Show("""<Input key="Code" maxLength="12"/>""").Require<InputField>();
        Assert.Equal(("Code", "", 12), (input.Hint, input.Text, input.MaxLength));
        input.Object.Find("hint")!.Require<Label>().Text = "Jetzt";
        Assert.Equal("Jetzt", input.Hint);
    }
}

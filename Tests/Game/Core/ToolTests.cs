namespace CopperKettle.Tests.Core;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.State;

public sealed class ToolTests : IDisposable
{
    readonly Bench bench = new(typeof(TaskController));

    public void Dispose() => bench.Dispose();

    sealed class Item : View
    {
        public string Id = "";
        public override string GetID() => Id;
    }

    [Fact]
    public void A_list_uses_its_hidden_items_again()
    {
        var list = new SceneObject("list", bench.Root);
        var template = new SceneObject("item", list).Add<Item>();
        template.Object.SetActive(false);
        var items = new List<Item>();
        var first = View.GetOrCreateItem(template, items);
        Assert.Same(first, View.GetOrCreateItem(template, items));
        first.Object.SetActive(true);
        var second = View.GetOrCreateItem(template, items);
        Assert.Equal([first, second], items);
        Assert.Same(list, second.Object.Parent);
        Assert.Equal([first], View.FindViews<Item>());
        (first.Id, second.Id) = ("a", "b");
        Assert.Null(View.FindView<Item>("b"));
        Assert.Same(second, bench.Root.Add<Item>().FindViewInChildren<Item>("b"));
    }

    sealed class Mood(string name, params Type[] next) : IState<List<string>>
    {
        public IReadOnlyList<Type>? TransitionIn => next.Length == 0 ? null : next;
        public void Enter(List<string> owner) => owner.Add($"+{name}");
        public void Update(List<string> owner) => owner.Add(name);
        public void Exit(List<string> owner) => owner.Add($"-{name}");
    }

    sealed class Sleep : IState<List<string>>
    {
        public IReadOnlyList<Type>? TransitionIn => [typeof(Mood)];
        public void Enter(List<string> owner) => owner.Add("+sleep");
        public void Update(List<string> owner) => owner.Add("sleep");
        public void Exit(List<string> owner) => owner.Add("-sleep");
    }

    [Fact]
    public void A_state_is_asked_once_a_frame_until_an_allowed_one_follows()
    {
        var heard = new List<string>();
        var machine = new StateMachine<List<string>>(heard);
        machine.ChangeState(new Mood("glad"));
        machine.ChangeState(new Mood("sad"));
        bench.Step(0.1, 2);
        machine.ChangeState(new Sleep());
        machine.ChangeState(new Sleep());
        machine.RevertToPreviousState();
        bench.Step(0.1);
        Assert.Equal(["+glad", "glad", "glad", "-glad", "+sleep", "-sleep", "+glad", "glad"], heard);
        Assert.True(machine.IsInState(typeof(Mood)) && machine.PreviousState is Sleep);
    }

    [Theory]
    [InlineData(0.2f, 2, 0.2f, 2, 0.2f, 0, 0.2f)]
    [InlineData(-3, 4, 0, 5, 0, 0, 0)]
    [InlineData(2, 0, 0, 1, 1, 0, 0)]
    public void The_nearest_place_on_a_triangle(float x, float y, float z, float distance, float nearX, float nearY, float nearZ)
    {
        var found = new Vector3(x, y, z).Distance(Vector3.Zero, Vector3.UnitX, Vector3.UnitZ, out var closest, out var normal);
        Assert.Equal(distance, found, 4);
        Assert.Equal(new Vector3(nearX, nearY, nearZ), closest);
        Assert.Equal(1, MathF.Abs(normal.Y), 4);
    }

    [Fact]
    public void Small_helpers()
    {
        Assert.Equal("research_scroll", "ResearchScroll".ToUnderscoreCase());
        Assert.Equal("ResearchScroll", "research__scroll_".ToCamelCase());
        Assert.Equal(0, new List<int>().PickRandom());
        Assert.Equal([1, 2, 3], EnumerableExtension.Shuffle([1, 2, 3]).Order());
        Assert.Equal((10, 20, 20), (MathfExtension.Clamp(5, 10, 20), MathfExtension.Clamp(25, 10, 20), MathfExtension.Clamp(20, 10, 20)));
        Assert.Equal([0f, 0.5f, 1, 1.5f, 2, 2.5f], new Vector3[] { new(0, 0, 0), new(1.25f, 0, 0), new(2.5f, 0, 0) }.BezierSmooth(2).Select(p => p.X));
        Assert.Equal(new Vector3(-2, -1, -1), Vector3.One.BarycentricCoordinate([Vector3.Zero, Vector3.UnitX, 2 * Vector3.UnitX]));
    }

    sealed class Office : Controller<Office>
    {
        Office() { }
    }

    sealed class Open : Singleton<Open>
    {
        public Open() { }
    }

    [Fact]
    public void One_of_a_kind_makes_itself()
    {
        Assert.Same(Office.Instance, Office.Instance);
        Assert.Equal("Singleton can not have public constructors.", Assert.Throws<InvalidOperationException>(() => Open.Instance).Message);
    }
}

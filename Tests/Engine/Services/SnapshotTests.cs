namespace Hollix.Tests;

public class SnapshotTests
{
    class Thing
    {
        [Saved] protected int count;
        [Saved] string? name;
        [Saved] Thing? inner;
        [Saved] List<Thing>? things;
        [Saved] string[] words = [];
        public Thing? Link;

        protected Thing() { }

        public Thing(int count, params Thing[] things)
        {
            (this.count, name, words) = (count, $"thing {count}", ["a", "b"]);
            if (things.Length > 0) (inner, this.things) = (things[0], [.. things]);
        }

        public void Change()
        {
            count++;
            name = "changed";
            words[0] = "changed";
            inner?.Change();
            things?.Add(new Thing(9));
        }
    }

    sealed class Special(int count) : Thing(count)
    {
        [Saved] List<int> numbers = [count];
    }

    [Fact]
    public void What_changes_later_is_not_in_it()
    {
        var thing = new Thing(1, new Thing(2, new Special(3)), new Special(4));
        var before = Json.Write(thing);
        var copy = Snapshot.Of(thing);
        thing.Change();
        Assert.NotEqual(before, Json.Write(thing));
        Assert.Equal(before, Json.Write(copy));
    }
}

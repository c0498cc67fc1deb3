/*
 * Checks the order and totals of a storage, the short form of amounts, and the JSON that rows and
 * the profile are written to and read from. The tests work on plain objects in memory, without a
 * running game. Expected JSON is mostly compared as exact text, so renaming or reordering a saved
 * member breaks a test here. The one shared setting they touch is the current culture, which is
 * put back.
 */
namespace CopperKettle.Tests.Core;

using NSCopperKettle.Model;
using NSCopperKettle.Save;

public class DataTests
{
    sealed class Shelf : Storage<StringBag, StringStack, string>;

    [Fact]
    public void Goods_are_listed_in_the_order_they_last_changed()
    {
        var shelf = new Shelf();
        // The second A joins the stack already held, 2 + 2 = 4, and moves it behind B and C. The
        // total is then 2 + 2 + 4 = 8.
        foreach (var item in (string[])["A", "B", "C", "A"]) shelf.Put(item, 2);
        Assert.Equal(["B", "C", "A"], shelf.GetAllStacks().Select(s => s.Item));
        Assert.Equal((4, 8), (shelf.Count("A"), shelf.Count()));
        Assert.Equal(
            """{"bag":{"stacks":[{"item":"B","amount":2},{"item":"C","amount":2},{"item":"A","amount":4}]}}""", Json.Write(shelf));
    }

    [Fact]
    public void No_more_is_taken_than_is_there()
    {
        var shelf = new Shelf();
        shelf.Put("A", 3);
        // A take larger than the stock is refused whole; the 3 held are not drawn down.
        Assert.False(shelf.Take("A", 5));
        Assert.Equal(3, shelf.Count("A"));
        Assert.True(shelf.Take("A", 3));
        Assert.False(shelf.IsUnlocked("A"));
        // Putting zero unlocks an item without giving any, so unlocked and takeable are separate
        // questions.
        shelf.Put("A", 0);
        Assert.True(shelf.IsUnlocked("A"));
        Assert.False(shelf.CanTake("A"));
        Assert.True(shelf.Take("never held", 0));
    }

    /// <summary>
    /// The unit is chosen before rounding: 999999 is 999.999 thousands, which rounds to 1000K and
    /// not to 1M.
    /// </summary>
    [Theory]
    [InlineData(99999, "99999")]
    [InlineData(100000, "100K")]
    [InlineData(123456, "123.46K")]
    [InlineData(999999, "1000K")]
    [InlineData(1234567, "1.23M")]
    [InlineData(2147483647, "2.15B")]
    [InlineData(-150000, "-150000")]
    public void Amounts_are_short(long amount, string text)
    {
        var before = System.Globalization.CultureInfo.CurrentCulture;
        // The expected texts have a decimal point, so the culture is fixed for the call and
        // restored even when the assertion fails.
        System.Globalization.CultureInfo.CurrentCulture = System.Globalization.CultureInfo.InvariantCulture;
        try
        {
            Assert.Equal(text, amount.ToFormattedString());
        }
        finally
        {
            System.Globalization.CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// JSON has no NaN or infinity, so both become 0. The other rows guard against a float widened
    /// to a long double and against an exponent.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "0.1")]
    [InlineData(16777216f, "16777216")]
    [InlineData(float.NaN, "0")]
    [InlineData(float.PositiveInfinity, "0")]
    public void A_number_that_is_none_doesn_t_keep_the_rest_from_being_saved(float value, string written) =>
        Assert.Equal($$"""{"id":"a","value":{{written}}}""", Json.Write(new KeyFloatPair { id = "a", value = value }));

    [Fact]
    public void Places_are_read_and_written_by_x_and_y()
    {
        const string row = """{"id":"badge","value":{"x":1.5,"y":-2}}""";
        var place = Json.Read<KeyVector2Pair>(row)!;
        Assert.Equal(new System.Numerics.Vector2(1.5f, -2), place.Value);
        Assert.Equal(row, Json.Write(place));
    }

    [Fact]
    public void A_new_profile_has_every_holder_in_its_place_and_an_old_one_gets_the_missing()
    {
        var text = Json.Write(new ProfileData());
        var keys = System.Text.Json.JsonDocument.Parse(text).RootElement.EnumerateObject().Select(p => p.Name).ToArray();
        Assert.Equal(["playerName", "level", "currencies", "resources"], keys[..4]);
        // This save has an unknown key, which is ignored, and a null holder, which counts as
        // missing and is filled with its defaults.
        var old = Json.Read<ProfileData>("""{"playerName":"Ada","unknown":1,"achievementHolder":null}""")!;
        Assert.Equal("Ada", old.PlayerName);
        Assert.Equal(1, old.Quests.QuestSlotCount);
        Assert.NotNull(old.AchievementHolder);
        Assert.Equal((5, 5), (old.CounterHolder.OriginTile.X, old.CounterHolder.OriginTile.Y));
    }
}

namespace CopperKettle.Tests;

static class Quiet
{
    /// <summary>No warning and no error came. <c>Assert.Empty</c> would cut each of them off after fifty letters.</summary>
    public static void AssertNoComplaints(this HeadlessGame game) => Assert.True(game.Complaints.Count == 0, string.Join('\n', game.Complaints));
}

namespace Hollix.Tests;

using Hollix.Desktop;

public class PaceTests
{
    [Theory]
    [InlineData(0, 60)]
    [InlineData(50, 60)]
    [InlineData(60, 60)]
    [InlineData(75, 75)]
    [InlineData(90.01, 90)]
    [InlineData(100, 50)]
    [InlineData(120, 60)]
    [InlineData(144, 72)]
    [InlineData(240, 60)]
    public void What_the_player_moves_comes_as_often_as_the_screen_shows_evenly(double screenRate, int pictures)
    {
        var pace = new Pace();
        pace.Fit(screenRate);
        Assert.Equal(60, PicturesInASecond(isPlaying: false), 1.0);
        Assert.Equal(pictures, PicturesInASecond(isPlaying: true), 1.0);

        double PicturesInASecond(bool isPlaying)
        {
            var count = 0;
            for (var end = pace.Next + 3; pace.Next < end; count++)
            {
                // Answers from the server come also to a shop that is left alone.
                pace.Wake(isPlaying);
                pace.Begin(pace.Next);
                pace.Moved();
            }
            return count / 3.0;
        }
    }
}

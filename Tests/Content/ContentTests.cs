namespace CopperKettle.Tests.Content;

public class ContentTests
{
    [Fact]
    public void Whatever_the_content_names_is_there() => Assert.Empty(ContentCheck.Run());
}

namespace CopperKettle.Tests.Server;

using System.Globalization;
using NSVantora;
using Vantora;

public class PlatformLanguageTests
{
    [Theory]
    [InlineData("zh-TW", Language.zh)]
    [InlineData("zh-HK", Language.zh)]
    [InlineData("zh-CN", Language.cn)]
    [InlineData("de-AT", Language.de)]
    [InlineData("it-IT", Language.en)]
    public void The_platform_s_pages_speak_the_computer_s_language(string computer, Language expected)
    {
        var before = App.SystemLanguage;
        App.SystemLanguage = App.LanguageOf(CultureInfo.GetCultureInfo(computer));
        Assert.Equal(expected, VantoraController.SystemSdkLanguage());
        App.SystemLanguage = before;
    }
}

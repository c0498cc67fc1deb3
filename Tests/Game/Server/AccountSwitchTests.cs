namespace CopperKettle.Tests.Server;

using CopperKettle.Backend;
using NSCopperKettle.Model;
using Vantora.Pages;

public class AccountSwitchTests
{
    [Fact]
    public void Players_who_take_turns_on_one_computer_find_their_own_shops()
    {
        var faults = new Faults();
        using var game = HeadlessGame.Start((PreparedPlayer?)null, faults);
        faults.Slow("POST /api/vantora/profile", TimeSpan.FromMilliseconds(300));

        PageView LogInPage()
        {
            game.Until(() => Scenes.Find<PageView>()?.Name == "log-in", "the log-in page");
            return Scenes.Find<PageView>()!;
        }

        void Earn(int gold)
        {
            game.OpenShop();
            CurrenciesController.Instance.Put(Gold.ValueOf(gold));
            _ = Vantora.SdkManager.Instance.LogoutAsync();
        }

        Earn(77);

        var page = LogInPage();
        page.Type("name", "Bea");
        page.Type("password", "sesame seeds");
        page.Press("register");
        Earn(5);

        LogInPage().Press("guest");
        game.OpenShop();
        Assert.Equal(77, CurrenciesController.Instance.GetValue(Gold.Id));
        _ = Vantora.SdkManager.Instance.LogoutAsync();

        // Whose turn it was last takes nobody's shop out of sight.
        page = LogInPage();
        Assert.Contains("The shops of a guest and Bea are here.", game.Text());
        page.Type("name", "bea");
        page.Type("password", "sesame seeds");
        page.Press("login");
        game.OpenShop();
        Assert.Equal(5, CurrenciesController.Instance.GetValue(Gold.Id));
        game.AssertNoComplaints();
    }
}

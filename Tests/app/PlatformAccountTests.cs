using System.Text.Json.Nodes;
using Engine;
using vexa;

namespace Plumefrolic.Tests;

public sealed class PlatformAccountTests : WorldTest
{
    [Fact]
    public void A_briefly_unreadable_account_is_not_replaced()
    {
        PlatformAccount account = PlatformAccount.LoadOrCreate();
        string file = Path.Combine(AppFolders.Data, "account");
        File.Delete(file + ".last");
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<IOException>(PlatformAccount.LoadOrCreate);
        Assert.Equal(account, PlatformAccount.LoadOrCreate());
    }

    /// <summary>Two games are running on one machine, and another player has logged in to the second one.</summary>
    [Fact]
    public void A_login_in_a_second_game_does_not_replace_this_ones_account()
    {
        LoginData login = LoginData.Instance;
        PlatformAccount larks = PlatformAccount.LoadOrCreate();
        PlatformAccount.LogOut(larks.playerId, "Larks");
        PlatformAccount owls = PlatformAccount.Create();

        login.playerID = larks.playerId;
        Assert.Equal(larks.playerToken, PlatformAccount.LoadOrCreate().playerToken);
        PlatformAccount.LogOut(larks.playerId, "Larks");
        login.playerID = 0;
        Assert.True(PlatformAccount.IsAccountChoiceNeeded);
        Assert.Equal("Larks", Assert.Single(PlatformAccount.LoadOtherAccounts()).LogIn().name);

        PlatformAccount.Delete(larks.playerId);
        Assert.True(PlatformAccount.IsAccountChoiceNeeded); // otherwise, the other game's player would be logged in here
        Assert.Equal(owls, PlatformAccount.LoadOrCreate());
        PlatformAccount.LogOut(owls.playerId, "Owls");
        Assert.Equal(owls with { name = "Owls" }, Assert.Single(PlatformAccount.LoadOtherAccounts()));
    }

    /// <summary>On another server the player has no team, but the one at home still exists.</summary>
    [Fact]
    public void Logging_out_without_a_team_keeps_the_account_unless_it_is_new()
    {
        PlatformAccount larks = PlatformAccount.LoadOrCreate();
        PlatformAccount.SaveTeamName(larks.playerId, "Larks");
        PlatformAccount owls = PlatformAccount.Create();
        LogOut(owls);
        LogOut(larks);
        Assert.Equal(larks with { name = "Larks" }, Assert.Single(PlatformAccount.LoadOtherAccounts()));

        void LogOut(PlatformAccount account)
        {
            (LoginData.Instance.playerID, LoginData.Instance.teamName) = (account.playerId, "");
            new VEXABridgeDeviceCaller()
                .callNative(new JsonObject { ["class"] = nameof(AuthV4), ["method"] = nameof(AuthV4.signOut), ["handler"] = 0 });
        }
    }

    /// <summary>One account serves all servers, and only one of them has deleted the player.</summary>
    [Theory]
    [InlineData("http://192.0.2.7:10003/", 1)]
    [InlineData(WebDefine.URL_ALPHA, 0)]
    public void Deleting_an_account_on_somebody_elses_server_keeps_the_team_at_home(string server, int expectedAccounts)
    {
        (LoginData.Instance.playerID, LoginData.Instance.teamName) = (PlatformAccount.LoadOrCreate().playerId, "Larks");
        WebDefine.InitAutoURL(server);
        new VEXABridgeDeviceCaller()
            .callNative(new JsonObject { ["class"] = nameof(AuthV4), ["method"] = nameof(AuthV4.Helper.playerDelete), ["handler"] = 0 });
        Assert.Equal(expectedAccounts, PlatformAccount.LoadOtherAccounts().Count);
    }

    /// <summary>Another program may be using a file that has just been written.</summary>
    [Theory]
    [InlineData(".new")]
    [InlineData(".last")]
    public void A_logged_out_account_is_found_by_any_of_its_saved_files(string suffix)
    {
        PlatformAccount larks = PlatformAccount.LoadOrCreate();
        PlatformAccount.LogOut(larks.playerId, "Larks");
        string file = Path.Combine(AppFolders.Data, "accounts", $"{larks.playerId}");
        File.Copy(file, file + ".damaged");
        File.Delete(file + ".last");
        File.Move(file, file + suffix);
        Assert.Equal("Larks", Assert.Single(PlatformAccount.LoadOtherAccounts()).name);
    }

    [Fact]
    public void A_damaged_file_does_not_cost_the_team_after_a_new_login()
    {
        PlatformAccount larks = PlatformAccount.LoadOrCreate();
        PlatformAccount.LogOut(larks.playerId, "Larks");
        Assert.Single(PlatformAccount.LoadOtherAccounts()).LogIn();
        File.WriteAllText(Path.Combine(AppFolders.Data, "account"), "");
        Assert.Equal(larks with { name = "Larks" }, PlatformAccount.LoadOrCreate());
    }
}

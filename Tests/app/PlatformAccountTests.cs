using System.Text.Json.Nodes;
using Engine;
using vexa;

namespace Plumefrolic.Tests;

public sealed class PlatformAccountTests : WorldTest
{
    [Fact]
    public void An_account_that_can_not_be_read_for_a_moment_is_not_replaced()
    {
        PlatformAccount account = PlatformAccount.LoadOrCreate();
        using (File.Open(Path.Combine(AppFolders.Data, "account"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<IOException>(PlatformAccount.LoadOrCreate);
        Assert.Equal(account, PlatformAccount.LoadOrCreate());
    }

    /// <summary>Two games run on one machine. In the second, somebody else has come in.</summary>
    [Fact]
    public void Nobody_loses_his_account_to_who_plays_in_another_game()
    {
        LoginData login = LoginData.Instance;
        PlatformAccount larks = PlatformAccount.LoadOrCreate();
        PlatformAccount.Leave(larks.playerId, "Larks");
        PlatformAccount owls = PlatformAccount.Create();

        login.playerID = larks.playerId;
        Assert.Equal(larks.playerToken, PlatformAccount.LoadOrCreate().playerToken);
        PlatformAccount.Leave(larks.playerId, "Larks");
        login.playerID = 0;
        Assert.True(PlatformAccount.IsChoiceOpen);
        Assert.Equal("Larks", Assert.Single(PlatformAccount.LoadWaiting()).Return().name);

        PlatformAccount.Forget(larks.playerId);
        Assert.True(PlatformAccount.IsChoiceOpen); // else the other game's player would come in here
        Assert.Equal(owls, PlatformAccount.LoadOrCreate());
        PlatformAccount.Leave(owls.playerId, "Owls");
        Assert.Equal(owls with { name = "Owls" }, Assert.Single(PlatformAccount.LoadWaiting()));
    }

    /// <summary>On another server he has no team. His own one waits at home.</summary>
    [Fact]
    public void A_player_who_logs_out_without_a_team_keeps_his_account_unless_he_is_new()
    {
        PlatformAccount larks = PlatformAccount.LoadOrCreate();
        PlatformAccount.Settle(larks.playerId, "Larks");
        PlatformAccount owls = PlatformAccount.Create();
        LogOut(owls);
        LogOut(larks);
        Assert.Equal(larks with { name = "Larks" }, Assert.Single(PlatformAccount.LoadWaiting()));

        void LogOut(PlatformAccount account)
        {
            (LoginData.Instance.playerID, LoginData.Instance.teamName) = (account.playerId, "");
            new VEXABridgeDeviceCaller()
                .callNative(new JsonObject { ["class"] = nameof(AuthV4), ["method"] = nameof(AuthV4.signOut), ["handler"] = 0 });
        }
    }

    /// <summary>One account serves all servers, and only one of them has forgotten him.</summary>
    [Theory]
    [InlineData("http://192.0.2.7:10003/", 1)]
    [InlineData(WebDefine.URL_ALPHA, 0)]
    public void A_player_who_has_his_account_deleted_on_somebody_elses_server_keeps_his_team_at_home(string server, int known)
    {
        (LoginData.Instance.playerID, LoginData.Instance.teamName) = (PlatformAccount.LoadOrCreate().playerId, "Larks");
        WebDefine.InitAutoURL(server);
        new VEXABridgeDeviceCaller()
            .callNative(new JsonObject { ["class"] = nameof(AuthV4), ["method"] = nameof(AuthV4.Helper.playerDelete), ["handler"] = 0 });
        Assert.Equal(known, PlatformAccount.LoadWaiting().Count);
    }

    /// <summary>Another program may hold a file that has just been written.</summary>
    [Theory]
    [InlineData(".new")]
    [InlineData(".last")]
    public void A_player_who_waits_is_found_by_any_state_of_his_account(string state)
    {
        PlatformAccount larks = PlatformAccount.LoadOrCreate();
        PlatformAccount.Leave(larks.playerId, "Larks");
        string file = Path.Combine(AppFolders.Data, "accounts", $"{larks.playerId}");
        File.Copy(file, file + ".damaged");
        File.Move(file, file + state);
        Assert.Equal("Larks", Assert.Single(PlatformAccount.LoadWaiting()).name);
    }
}

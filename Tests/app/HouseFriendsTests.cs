/*
 * Tests how two players in the same house become friends, from the list of neighbours to the
 * prize. The pilot runs one player's game, while the other is first only a LanDiscovery and later
 * also a TestClient logged in to the same server. AskNeighbour is called before and after that
 * login, and the game must give a different answer each time.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>Two players in the same house look around at the same time.</summary>
public sealed class HouseFriendsTests : IDisposable
{
    /// <summary>Another run of this test on the same machine has its own neighbour.</summary>
    static readonly string Name = $"Kes{Environment.ProcessId % 1_000_000}";

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    /// <summary>
    /// Announces the same name and number that the TestClient logs in with later, so that both
    /// count as one player.
    /// </summary>
    readonly LanDiscovery neighbour = new($"{Name}:77");

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static uint Gold => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);

    public void Dispose()
    {
        neighbour.Dispose();
        pilot.Dispose();
    }

    void AskNeighbour(string told)
    {
        pilot.Until("the neighbour is listed", () =>
        {
            // The neighbour has no loop of its own and is only heard from while this condition is
            // being checked.
            neighbour.Update(static _ => { }, static _ => { });
            return SceneObject.Find($"Nearby{Name}") is not null;
        });
        pilot.Seconds(0.5f);
        pilot.Tap($"Nearby{Name}/Ask");
        pilot.Until("the answer is shown", () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == told);
    }

    /// <summary>Most games run their own server, and a neighbour may be playing on that.</summary>
    [Fact]
    public async Task Only_a_neighbour_on_the_same_server_becomes_a_friend_and_brings_a_prize()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        Windows.EnterMenu(eMENU_MODE.FRIEND, new Metadata { { "TAB", eFRIEND_TAB.ADD } });
        pilot.Until("the friends are there", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.Seconds(1f);
        pilot.Tap("LookAround");
        AskNeighbour(CTextData.GetText("NEARBY_ELSEWHERE"));

        // From here on, the neighbour has an account on the game's own server, so the same tap now
        // leads to a request.
        using var other = new TestClient(new Uri(WebDefine.CUR_URL), 77);
        await other.Login();
        await other.NameTeam(Name);
        AskNeighbour(CTextData.GetTextFormat("FRIEND_BLUETOOTH1", Name));
        // The friendship is asked for from both sides: by the player with the tap above, and by
        // the neighbour with this request, whose answer counts one friend.
        var request = new sGAME_REQ_FRIEND_BLUETOOTH_ADD();
        request.requestUserID.Put("Larks");
        Assert.Equal(1, (await other.Ask<sGAME_ANS_FRIEND_BLUETOOTH_ADD>(request)).bluetoothFriendCount);
        pilot.Until("they are friends", static () => FriendManager.Instance is { HasNearbyPrize: true } friends && friends.IsFriend(Name));
        pilot.Seconds(0.5f);
        Assert.Null(SceneObject.Find($"Nearby{Name}"));

        Windows.GetPopup<UI_FriendBluetooth>()!.OnClose();
        pilot.Seconds(1f);
        // Read right before the tap, because the prize is checked as an exact difference of 500.
        uint gold = Gold;
        pilot.Tap("NearbyPrize");
        pilot.Until("the prize is paid", () => Gold == gold + 500);

        UI_FriendAdd search = Windows.GetMenu<UI_Friend>()!.m_AddPanel;
        search.m_IdInput.Content = Name;
        search.OnClickSearch();
        pilot.Until("the friend is found by name, too", () => search.m_SearchUser.Object.Active);
        // A friend can be found, but not added a second time.
        Assert.False(search.m_BtnSearchAdd.Interactable);
        Assert.Empty(pilot.Errors);
    }
}

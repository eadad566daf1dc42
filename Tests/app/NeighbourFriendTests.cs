/*
 * Plays through a meeting of two players: the game driven by the pilot, and a neighbour made of a
 * LanDiscovery and, later, a TestClient. The neighbour is asked twice, first while unknown to the
 * pilot's server and again after logging in there. The friendship is then confirmed from the
 * neighbour's side, and its effects are checked in the nearby list, the prize and the search by
 * name.
 */
using Engine;
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

/// <summary>Two players in the same house look around at the same time.</summary>
public sealed class NeighbourFriendTests : IDisposable
{
    /// <summary>Another run of this test on the same machine has its own neighbour.</summary>
    static readonly string NeighbourName = $"Kes{Environment.ProcessId % 1_000_000}";

    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly LanDiscovery neighbour = new($"{NeighbourName}:77");

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static uint Gold => CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);

    public void Dispose()
    {
        neighbour.Dispose();
        pilot.Dispose();
    }

    void InviteNeighbour(string expectedText)
    {
        pilot.WaitUntil("the neighbour is listed", () =>
        {
            // The neighbour is updated nowhere else, so both sides have to advance within this
            // same wait to find each other.
            neighbour.Update(static _ => { }, static _ => { });
            return SceneObject.Find($"Nearby{NeighbourName}") is not null;
        });
        pilot.WaitSeconds(0.5f);
        pilot.Tap($"Nearby{NeighbourName}/Ask");
        pilot.WaitUntil("the answer is shown", () => Windows.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == expectedText);
    }

    /// <summary>Most games run their own server, and a neighbour may be playing on that.</summary>
    [Fact]
    public async Task Only_a_neighbour_on_the_same_server_becomes_a_friend_and_brings_a_prize()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        Windows.EnterMenu(eMENU_MODE.FRIEND, new Metadata { { "TAB", eFRIEND_TAB.ADD } });
        pilot.WaitUntil("the friends are there", static () => Windows.GetMenu<UI_Friend>() is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("LookAround");
        // Nobody has logged in under the neighbour's name yet, so the answer must be that they
        // play elsewhere.
        InviteNeighbour(CTextData.GetText("NEARBY_ELSEWHERE"));

        using var neighbourClient = new TestClient(new Uri(WebDefine.CUR_URL), 77);
        await neighbourClient.Login();
        await neighbourClient.NameTeam(NeighbourName);
        InviteNeighbour(CTextData.GetTextFormat("FRIEND_BLUETOOTH1", NeighbourName));
        var request = new sGAME_REQ_FRIEND_BLUETOOTH_ADD();
        // This request comes from the neighbour and names the player by the team name chosen on
        // entering the lobby.
        request.requestUserID.Put("Larks");
        Assert.Equal(1, (await neighbourClient.Ask<sGAME_ANS_FRIEND_BLUETOOTH_ADD>(request)).bluetoothFriendCount);
        pilot.WaitUntil("they are friends", static () => FriendManager.Instance is { HasNearbyReward: true } friends
            && friends.IsFriend(NeighbourName));
        pilot.WaitSeconds(0.5f);
        // A friend is no longer listed among those who can be asked.
        Assert.Null(SceneObject.Find($"Nearby{NeighbourName}"));

        Windows.GetPopup<UI_FriendBluetooth>()!.OnClose();
        pilot.WaitSeconds(1f);
        // Read before the tap, because the prize is recognised by the difference of 500.
        uint gold = Gold;
        pilot.Tap("NearbyPrize");
        pilot.WaitUntil("the prize is paid", () => Gold == gold + 500);

        UI_FriendAdd searchPanel = Windows.GetMenu<UI_Friend>()!.m_AddPanel;
        searchPanel.m_IdInput.Content = NeighbourName;
        searchPanel.OnClickSearch();
        pilot.WaitUntil("the friend is found by name, too", () => searchPanel.m_SearchUser.Object.Active);
        // The search still finds a friend, but must not let the player add them twice.
        Assert.False(searchPanel.m_BtnSearchAdd.Interactable);
        Assert.Empty(pilot.Errors);
    }
}

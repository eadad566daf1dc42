/*
 * Plays the invitational on a server whose clock is set to a Monday, and checks who accompanies
 * the player. In the first test two players use the same device one after the other, and the
 * second must meet the first. In the other, the menu for playing with a friend must lead to the
 * solo menu. The server keeps its data in the "server" folder inside the pilot's data folder, so
 * it can outlast the player's own files.
 */
using NetMessage;
using Plumefrolic.Pilot;

namespace Plumefrolic.Tests;

public sealed class InvitationalCompanyTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    /// <summary>
    /// Goes from the login to the first tee. The greeting opens with the menu and is closed before
    /// the start button is touched, and the start still has to be confirmed with a tap.
    /// </summary>
    void TeeOff(eCHAR_TYPE golfer, string team)
    {
        CommonSteps.EnterLobby(pilot, golfer, team);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.TOUR_OPEN_INVITATIONAL);
        pilot.WaitSilently("the greeting opens",
            static () => UIWindowManager.Instance?.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        UIWindowManager.Instance!.GetPopup<UI_OpenInvitationalStartPopup>()!.OnClose();
        UIWindowManager.Instance!.GetMenu<UI_OpenInvitational>()!.m_startButtons[0].OnTouchStart();
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickGoOn");
        pilot.WaitSilently("the round begins", static () => CEngine.Instance!.IsInGamePacketState(), 60f);
    }

    [Fact]
    public void Companions_appear_as_they_played_the_round()
    {
        var clock = new AdjustableClock();
        // The clock is set before the server gets it, so the server knows no other day.
        clock.AdvanceTo(DayOfWeek.Monday);
        pilot.StartServer(clock);
        TeeOff(eCHAR_TYPE.D01, "Larks");
        // Nobody has played on this new server yet, so the first player is alone.
        Assert.Equal(1, RoomManager.Instance.PlayerCount);
        CommonSteps.PlayPaidRound(pilot);
        pilot.Quit();
        // The device forgets the first player, but the server still knows the round. It happens
        // after the game has quit, so that the game can't write its files again.
        foreach (string file in Directory.GetFiles(pilot.DataFolder)) File.Delete(file);
        foreach (string folder in Directory.GetDirectories(pilot.DataFolder))
            if (Path.GetFileName(folder) != "server") Directory.Delete(folder, recursive: true);
        TeeOff(eCHAR_TYPE.D02, "Wrens");
        Assert.Equal("Larks", RoomManager.Instance.GetOtherPlayer()?.Name);
        CommonSteps.PlayPaidRound(pilot);
        // This is the count of the second player: the round of the first must not be added to it.
        Assert.Equal(1, OpenInvitationalManager.Instance.MainInfo.roundInfos[0].playCount);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void A_week_on_a_solo_course_is_played_without_a_friend()
    {
        var clock = new AdjustableClock();
        clock.AdvanceTo(DayOfWeek.Monday);
        pilot.StartServer(clock);
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ChangeMenu(eMENU_MODE.TOUR_OPEN_INVITATIONAL_FRIEND);
        pilot.WaitSilently("the greeting opens", () => windows.GetPopup<UI_OpenInvitationalStartPopup>() is not null);
        windows.GetPopup<UI_OpenInvitationalStartPopup>()!.OnClose();
        // The friend menu was asked for, so the change to the solo menu must come from the game
        // itself. The active main object shows that the menu is really open.
        pilot.WaitSilently("the player goes alone", () => windows.CurrentMenu == eMENU_MODE.TOUR_OPEN_INVITATIONAL
            && windows.GetMenu<UI_OpenInvitational>() is { m_mainObj.Active: true });
        Assert.Null(windows.GetPopup<UI_SingleLeagueFriendCharacterPopup>());
        Assert.Empty(pilot.Errors);
    }
}

using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Announces that the players of a party switch balls or have finished the hole. Shows the balls with their strokes, and the time that each
/// player has saved. If nothing happens for a while, names the party for which everybody is waiting.
/// </summary>
public sealed class UIInGameSwitch : UIGameBase
{
    const float WAIT_PROCESS_DELAY = 1f;

    public SceneObject m_rootObject;
    public AnimationStatePlayer m_rootAnimation;
    public Q4Text endMessageText;
    public UISwitchPlayer[] switchPlayers;
    public UINameCardSwitchBall[] switchBalls;
    public SceneObject m_rootWaitObject;
    public Q4Text m_waitMessageText;

    Routine? waitRoutine;

    protected override void OnCreated() => Object.Active = m_rootObject.Active = m_rootWaitObject.Active = false;

    protected override void OnDisabled() => CloseWaitProcess();

    public void OpenSwitch(bool isMyParty) => Open(isMyParty, "SWITCHPLAY_TEXT_004", "UI_Ingame_Switch_OPEN", isGiveUp: false);

    /// <summary>Called when the party has played its last stroke on the hole.</summary>
    public void OpenPartyShotEnd(bool isMyParty) => Open(isMyParty, "SWITCHPLAY_TEXT_007", "UI_INGAME_Switch_HOLEOUT", isGiveUp: false);

    public void OpenHoleOut(bool isMyParty, bool isGiveUp) => Open(isMyParty, "SWITCHPLAY_TEXT_008", "UI_INGAME_Switch_HOLEOUT", isGiveUp);

    void Open(bool isMyParty, [TextKey] string message, string clip, bool isGiveUp)
    {
        IsActive = true;
        CloseWaitProcess();
        m_rootObject.Active = true;
        endMessageText.TextKey = message;
        SetParty(isMyParty, isGiveUp);
        m_rootAnimation.PlayAnimation(clip, finishCallback: () => m_rootObject.Active = false);
        SoundManager.Instance?.PlayGameSE("SE_UI_PopUp02", 1f);
    }

    void SetParty(bool isMyParty, bool isGiveUp)
    {
        if (Room.GetParty(isMyParty) is not { } party) return;
        for (int ball = 0; ball < switchBalls.Length; ball++)
        {
            bool isPlayed = ball < party.RecordList.Count;
            switchBalls[ball].Object.Active = switchPlayers[ball].Object.Active = isPlayed;
            if (!isPlayed) continue;
            switchBalls[ball].Refresh(party.RecordList[ball]);
            if (party.Members.FirstOrDefault(
                member => CPlayerManager.GetRoomPlayerByVexaID(member.userVexaKey)?.m_nShotBallIndex == ball) is not { } player) continue;
            switchPlayers[ball].Show(player, isGiveUp);
            switchBalls[ball].focusMyPlayer.Active = player == Room.m_tMyPlayer;
        }
    }

    /// <summary>Shows the message only if the wait is long enough, and not during another announcement.</summary>
    /// <param name="isMyParty">The party for which everybody is waiting.</param>
    public void OpenWaitProcess(bool isMyParty)
    {
        if (IsActive && m_rootObject.Active) return;
        IsActive = true;
        m_rootObject.Active = false;
        waitRoutine ??= StartRoutine(Wait(isMyParty && !Room.IsObserverMode ? "SWITCHPLAY_TEXT_005" : "SWITCHPLAY_TEXT_006"));
    }

    IEnumerator Wait([TextKey] string message)
    {
        yield return Engine.Wait.Seconds(WAIT_PROCESS_DELAY);
        m_rootWaitObject.Active = true;
        m_waitMessageText.TextKey = message;
        waitRoutine = null;
    }

    public void CloseWaitProcess()
    {
        waitRoutine?.Stop();
        waitRoutine = null;
        m_rootWaitObject.Active = false;
    }
}

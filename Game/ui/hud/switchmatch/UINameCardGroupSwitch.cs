namespace Plumefrolic;

/// <summary>The cards of both parties in a switch match. They are updated when the game rule requests it.</summary>
public sealed class UINameCardGroupSwitch : UINameCardGroupBase
{
    /// <summary>The player's own party, and the opponents.</summary>
    public UINameCardSwitchParty[] m_Parties;

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH;
    }

    public override void Init()
    {
        for (int i = 0; i < m_Parties.Length; i++) m_Parties[i].Init(Room.GetParty(isMyParty: i == 0));
    }

    public override void OnInitHole(byte holeIndex)
    {
        foreach (UINameCardSwitchParty party in m_Parties) party.HideEmoticon();
    }

    /// <summary>
    /// Strokes are only updated when the players switch balls. Otherwise only updates who can be watched, because a player who has holed
    /// out may have to wait for the partner.
    /// </summary>
    public override void Refresh(bool force)
    {
        foreach (UINameCardSwitchParty party in m_Parties)
        {
            if (force) party.Refresh();
            else party.RefreshWatching();
        }
    }

    /// <summary>Called at the start of a hole, and when a party has played its last stroke on it.</summary>
    public void ProcessInitHolePlay()
    {
        foreach (UINameCardSwitchParty party in m_Parties) party.SetParty();
    }

    /// <summary>Called when a ball has stopped.</summary>
    public void ProcessShotMotionEnd(sGAME_NOT_GAME_SHOT_MOTION_END msg)
    {
        FindPartyCard(msg.team)?.ProcessShotMotionEnd();
        Refresh(force: false);
    }

    /// <summary>Called when the players of a party switch to their next balls.</summary>
    public void ProcessNextPlayers(sGAME_NOT_GAME_NEXT_PLAYERS msg) => FindPartyCard(msg.team)?.SetParty();

    public void ProcessHoleResult()
    {
        foreach (UINameCardSwitchParty party in m_Parties) party.ProcessHoleResult();
    }

    /// <summary>Hides the strokes at the end of the round, because its result shows them.</summary>
    public void SetHoleOutMode()
    {
        foreach (UINameCardSwitchParty party in m_Parties) party.HideScore();
    }

    UINameCardSwitchParty? FindPartyCard(eSLOT_TEAM slot) => Array.Find(m_Parties, party => party.Slot == (int)slot);

    UINameCardSwitchPlayer? FindPlayerCard(long key) =>
        m_Parties.Select(party => party.FindPlayerCard(key)).FirstOrDefault(static player => player is not null);

    public override UIConnectionMarks? FindConnectionMarks(long key) => FindPlayerCard(key)?.m_sMarks;

    /// <summary>
    /// Moves the speaker to the front, because the speech bubble covers the partner's row, and a long phrase also the other party's card.
    /// </summary>
    public override void SetEmoticon(long player, int index)
    {
        if (EmoticonDefine.IsBlocked || FindPlayerCard(player) is not { } speaker) return;
        speaker.Transform.MoveToFront();
        speaker.Object.GetInParents<UINameCardSwitchParty>()!.Transform.MoveToFront();
        speaker.m_sEmoticon.ShowEmoticon(player, index);
    }

    public void ShowLeaderBoard() => UIWindowManager.Instance?.ShowHoleResultSwitchMatch(eHOLE_RESULT_MODE.INGAME);
}

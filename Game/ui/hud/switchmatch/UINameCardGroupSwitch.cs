namespace Plumefrolic;

/// <summary>The two parties of a switch match. Their cards change with the turns, when the rule says so.</summary>
public sealed class UINameCardGroupSwitch : UINameCardGroupBase
{
    /// <summary>The own party's and the other's.</summary>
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
    /// The strokes change with the balls. A player whose ball is in has nothing to show from then on, however long the partner thinks.
    /// </summary>
    public override void Refresh(bool force)
    {
        foreach (UINameCardSwitchParty party in m_Parties)
        {
            if (force) party.Refresh();
            else party.RefreshWatching();
        }
    }

    /// <summary>A hole begins, or a party has played its last stroke of it.</summary>
    public void ProcessInitHolePlay()
    {
        foreach (UINameCardSwitchParty party in m_Parties) party.SetParty();
    }

    /// <summary>A ball has come to rest.</summary>
    public void ProcessShotMotionEnd(sGAME_NOT_GAME_SHOT_MOTION_END msg)
    {
        CardOf(msg.team)?.ProcessShotMotionEnd();
        Refresh(force: false);
    }

    /// <summary>The players of a party go to their next balls.</summary>
    public void ProcessNextPlayers(sGAME_NOT_GAME_NEXT_PLAYERS msg) => CardOf(msg.team)?.SetParty();

    public void ProcessHoleResult()
    {
        foreach (UINameCardSwitchParty party in m_Parties) party.ProcessHoleResult();
    }

    /// <summary>The round is over, and its result tells the strokes.</summary>
    public void SetHoleOutMode()
    {
        foreach (UINameCardSwitchParty party in m_Parties) party.HideScore();
    }

    UINameCardSwitchParty? CardOf(eSLOT_TEAM slot) => Array.Find(m_Parties, party => party.Slot == (int)slot);

    UINameCardSwitchPlayer? PlayerOf(long key) =>
        m_Parties.Select(party => party.PlayerOf(key)).FirstOrDefault(static player => player is not null);

    public override UIConnectionMarks? MarksOf(long key) => PlayerOf(key)?.m_sMarks;

    /// <summary>The bubble hangs over the partner's row, and a long phrase over the other party's card.</summary>
    public override void SetEmoticon(long player, int index)
    {
        if (EmoticonDefine.IsBlocked || PlayerOf(player) is not { } speaker) return;
        speaker.Transform.MoveToFront();
        speaker.Object.GetAbove<UINameCardSwitchParty>()!.Transform.MoveToFront();
        speaker.m_sEmoticon.ShowEmoticon(player, index);
    }

    public void ShowLeaderBoard() => UIWindowManager.Instance?.ShowHoleResultSwitchMatch(eHOLE_RESULT_MODE.INGAME);
}

namespace Plumefrolic;

/// <summary>
/// A party on the score card, with each player next to their own ball. The fewest strokes win, and for equal strokes, the most time saved.
/// </summary>
public sealed class UIHoleResultSwitchParty : Component
{
    public UIHoleResultSwitchPartyMember[] uiMembers;
    public UIHoleResultSwitchPartyRecord[] uiRecords;
    public Lettering shotNormalText;
    public SceneObject m_TimeRow;
    public UISlidingNumber remainTimeAnimation;
    public SceneObject resultWin;
    public SceneObject resultLose;
    public SceneObject resultDraw;
    public SceneObject resultGiveUp;

    /// <param name="hasBiggerRemainTime">Whether to play a sound while the saved time counts up.</param>
    public void SetParty(NetParty party, bool hasBiggerRemainTime)
    {
        for (int i = 0; i < uiMembers.Length; i++)
        {
            NetPlayer? member = party.Members.ElementAtOrDefault(i);
            uiMembers[i].SetPartyMember(member, isMyParty: party == Room.GetParty(isMyParty: true));
            uiRecords[i].SetPartyRecord(member is null ? null : party.GetBall(party.GetBallIndex(member)));
        }
        Q4.GAME.RecordResult result = party.roundResult;
        shotNormalText.Content = result.shotCount > 0 ? $"{result.shotCount}" : "-";
        ShowMark(party, result.result);
        m_TimeRow.Active = result.isTimeResult;
        if (!result.isTimeResult) return;
        remainTimeAnimation.SetNumber(0, result.remainTime, isMainPlayer: hasBiggerRemainTime);
        remainTimeAnimation.StartManually();
    }

    /// <summary>Shows the party's result. There is none before the end of the first hole.</summary>
    void ShowMark(NetParty party, eRESULT result)
    {
        bool gaveUp = Matches.giveUpPlayerVexaKey is { } loser && party.IsPartyMember(loser);
        resultGiveUp.Active = gaveUp;
        resultWin.Active = !gaveUp && result == eRESULT.WINNER;
        resultLose.Active = !gaveUp && result == eRESULT.LOSE;
        resultDraw.Active = !gaveUp && result == eRESULT.DRAW;
    }
}

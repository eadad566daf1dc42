namespace Plumefrolic;

/// <summary>
/// One party on the card, each player beside the ball that he has brought: everybody finds himself first, and yet all read the same. Strokes decide; where
/// they are level, the time that was saved.
/// </summary>
public sealed class UIHoleResultSwitchParty : Component
{
    public UIHoleResultSwitchPartyMember[] uiMembers;
    public UIHoleResultSwitchPartyRecord[] uiRecords;
    public Lettering shotNormalText;
    public SceneObject m_TimeRow;
    public UISlidingNumber remainTimeAnimation;
    public SceneObject m_Leads;

    /// <param name="hasBiggerRemainTime">It is heard how that counts up.</param>
    public void SetParty(NetParty party, bool hasBiggerRemainTime)
    {
        for (int i = 0; i < uiMembers.Length; i++)
        {
            NetPlayer? member = party.Members.ElementAtOrDefault(i);
            uiMembers[i].SetPartyMember(member);
            uiRecords[i].SetPartyRecord(member is null ? null : party.GetBall(party.BallOf(member)));
        }
        Q4.GAME.RecordResult result = party.roundResult;
        shotNormalText.Content = result.shotCount > 0 ? $"{result.shotCount}" : "-";
        m_Leads.Active = result.result == eRESULT.WINNER;
        m_TimeRow.Active = result.isTimeResult;
        if (!result.isTimeResult) return;
        remainTimeAnimation.SetNumber(0, result.remainTime, isMainPlayer: hasBiggerRemainTime);
        remainTimeAnimation.StartManually();
    }
}

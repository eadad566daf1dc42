namespace Plumefrolic;

/// <content>The open invitational. Nothing is sent for players who aren't eligible yet.</content>
public sealed partial class CNetwork
{
    static bool AcceptIfEligible(Answer answer) =>
        answer.err != (ushort)eNETWORK_ERROR_MSG.NERR_NOT_MATCHED_LEVEL_CONDITION && Accept(answer);

    void OnGameAnsOpeninvitationalInfo(sGAME_ANS_OPENINVITATIONAL_INFO msg)
    {
        if (Accept(msg)) Invitational.OnGameAnsOpenInvitationalInfo(msg);
    }

    void OnGameAnsOpeninvitationalCheckCount(sGAME_ANS_OPENINVITATIONAL_CHECK_COUNT msg)
    {
        if (!AcceptIfEligible(msg)) return;
        Invitational.OnGameAnsOpenInvitationalCheckCount(msg);
        Invitational.ShowSavedWeekResult();
    }

    void OnGameAnsOpeninvitationalMyRank(sGAME_ANS_OPENINVITATIONAL_MY_RANK msg)
    {
        if (AcceptIfEligible(msg)) Invitational.OnGameAnsOpenInvitationalMyRank(msg);
    }

    void OnGameAnsOpeninvitationalReward(sGAME_ANS_OPENINVITATIONAL_REWARD msg)
    {
        if (Accept(msg)) Invitational.OnGameAnsOpenInvitationalReward(msg);
    }
}

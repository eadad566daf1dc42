namespace Plumefrolic;

/// <content>The tour, and the open invitational.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_TOUR_START() => Send(new sGAME_REQ_TOUR_START());

    void OnGameAnsTourInfo(sGAME_ANS_TOUR_INFO msg)
    {
        if (Accept(msg)) Tour.SetCompetition(msg.tourInfo, msg.tourUniqueIdGroup);
    }

    void OnGameAnsTourStart(sGAME_ANS_TOUR_START msg)
    {
        if (!Accept(msg)) return;
        Tour.SetCompetition(msg.tourInfo, msg.tourUniqueIdGroup);
        Tour.EndReward = msg.rankingReward.itemCount == 0 ? null : msg;
        if (Tour.EndReward is not null) Items.setServerRewardInfo(msg.rankingReward);
        Tour.RememberFirstRanks();
    }
}

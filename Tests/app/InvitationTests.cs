using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class InvitationTests : ConnectedLobby
{
    const uint FrontNine = 1010, FirstLesson = 101;

    /// <summary>The server opens neither, and the question would go along to the course.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_friend_hears_at_once_that_the_player_has_just_gone_to_practise(bool isLesson)
    {
        UIWindowManager.Instance!.ShowPopupFriendlyMatchNotice(2, isRequest: false);
        pilot.Seconds(1f);
        if (isLesson) CEngine.Instance!.StartTutorialTipPlay(FirstLesson);
        else CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        pilot.Until("he is told", () => said.Contains($"{eSERVER_GAME_REQ.GAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT}"), 2f);
        pilot.Until("the round begins", static () => CEngine.Instance!.IsInGameState(), 10f);
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_FRIENDLY_MODE_INVITE_ACCEPT(), SESSION_TYPE.GAME);
        pilot.Until("the question is gone", static () => UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>() is null, 2f);
    }
}

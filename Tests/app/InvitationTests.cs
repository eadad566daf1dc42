/*
 * Checks what becomes of friends' invitations while the player practises, waits for a fade,
 * follows a guide or has already accepted one. Messages of the server are put into the receiving
 * queue of CNetwork by hand, and the pilot must run some frames before their effect can be seen.
 * The effect is read from the popups, from the waiting state of mSeqProcess, or from logLines,
 * where requests are found by name.
 */
using Interface;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class InvitationTests : ConnectedLobbyTest
{
    const uint FrontNine = 1010, FirstLesson = 101;

    /// <summary>The server opens neither of them, so the invitation would follow the player to the course.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Friends_learn_immediately_that_the_player_is_practising(bool isLesson)
    {
        // The question is opened directly as a received one, without a message, so it is already
        // on the screen when the lesson or round starts.
        UIWindowManager.Instance!.ShowPopupFriendlyMatchNotice(2, isRequest: false);
        pilot.WaitSeconds(1f);
        if (isLesson) CEngine.Instance!.StartTutorialTipPlay(FirstLesson);
        else CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        // The limit of two seconds is what the test is about: a friend told later fails it, even
        // if the round begins as it should.
        pilot.WaitUntil("the friend is told", () => logLines.Contains($"{eSERVER_GAME_REQ.GAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT}"), 2f);
        pilot.WaitUntil("the round begins", static () => CEngine.Instance!.IsInGameState(), 10f);
        // The answer arrives when the player is already on the course, and the question must be
        // gone there too.
        CNetwork.Instance.PushBackRcvPacket(new sGAME_ANS_FRIENDLY_MODE_INVITE_ACCEPT(), SESSION_TYPE.GAME);
        pilot.WaitUntil("the question is gone", static () => UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>() is null, 2f);
    }

    /// <summary>While the screen fades for any reason, the friend would invite a player who is about to leave.</summary>
    [Fact]
    public void Friends_learn_immediately_that_the_player_is_on_the_way()
    {
        // The action is empty because the fade alone matters. The invitation is queued before the
        // next frame, so it meets the fade at its beginning.
        BlackFade.Run(static () => { });
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_FRIENDLY_MODE_INVITE
        {
            friendVexakey = 7,
            gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH
        }, SESSION_TYPE.GAME);
        pilot.Step(3);
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT}", logLines);
    }

    /// <summary>A newcomer hardly ever sees a menu without a guide, and would never be invited.</summary>
    [Fact]
    public void An_invitation_arrives_during_a_guide()
    {
        _ = StoryManager.Instance; // reads the guides, too
        // Without this check the test would also pass if no guide had started.
        Assert.True(QuestManager.Instance.CheckTutorialStartType(eStartTutorialType.CALL_INFORMATION,
            topic: CallInformationEvent.GetEventName(eMENU_MODE.CHARACTER)));
        CNetwork.Instance.PushBackRcvPacket(new sGAME_NOT_FRIENDLY_MODE_INVITE
        {
            friendVexakey = 7,
            gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH
        }, SESSION_TYPE.GAME);
        pilot.WaitUntil("the question is shown",
            static () => UIWindowManager.Instance!.GetPopup<UI_FriendlyMatchNoticePopup>() is not null, 2f);
    }

    /// <summary>
    /// A refusal can come as an error in the answer to one's own invitation, or as a notice from
    /// the friend or from the party. Each must lead to the same message.
    /// </summary>
    public static TheoryData<AsyncSocketClass> Refusals =>
        new(new sGAME_ANS_FRIENDLY_MODE_INVITE { err = (ushort)eNETWORK_ERROR_MSG.NERR_NOT_CONNECTED },
            new sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = 7 }, new sGAME_NOT_PARTY_INVITE_ACCEPT { targetVexaKey = 7 });

    /// <summary>Lists show a player who is playing alone as available.</summary>
    [Theory]
    [MemberData(nameof(Refusals))]
    public void Inviting_a_playing_friend_shows_that_he_is_busy(AsyncSocketClass refusal)
    {
        CNetwork.Instance.PushBackRcvPacket(refusal, SESSION_TYPE.GAME);
        // The expected text is looked up by its key, so the comparison holds in whichever language
        // the game runs.
        pilot.WaitUntil("the message is shown", static () =>
            UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>()?.m_Text.text == CTextData.GetText("MATCH_SWITCH_SEARCH_03"), 2f);
    }

    /// <summary>Otherwise, the player could start something else, and the host would interrupt it.</summary>
    [Fact]
    public void A_player_who_accepted_keeps_waiting_for_his_host_when_others_cancel()
    {
        // Four frames let one message take effect before the next is queued, so each check sees
        // the result of the last one.
        void Receive(AsyncSocketClass message)
        {
            CNetwork.Instance.PushBackRcvPacket(message, SESSION_TYPE.GAME);
            pilot.Step(4);
        }
        Receive(new sGAME_NOT_FRIENDLY_MODE_INVITE { friendVexakey = 7, gameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH });
        // The state is set by hand, as if the player had agreed, and the accepting answer that
        // follows makes the game wait for the host.
        FriendlyMatchManager.Instance.FriendlyMatchState = eFRIENDLY_MATCH_STATE.RECEIVE_READY;
        Receive(new sGAME_ANS_FRIENDLY_MODE_INVITE_ACCEPT { isAccept = true });
        // The host is friend 7. A cancellation by friend 8 must leave the waiting as it is, and
        // the same message from 7 must end it.
        Receive(new sGAME_NOT_FRIENDLY_MODE_INVITE_CANCEL { friendVexakey = 8 });
        Assert.True(CNetwork.Instance.mSeqProcess.IsWait);
        Receive(new sGAME_NOT_FRIENDLY_MODE_INVITE_CANCEL { friendVexakey = 7 });
        Assert.False(CNetwork.Instance.mSeqProcess.IsWait);
    }
}

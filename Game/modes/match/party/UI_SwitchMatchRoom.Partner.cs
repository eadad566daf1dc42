using static Plumefrolic.eSWITCH_WAIT_STATE;

namespace Plumefrolic;

/// <content>Finding a partner, and telling the server when the player is ready.</content>
public sealed partial class UI_SwitchMatchRoom
{
    const float AUTO_INVITE_CANCEL_TIME = 15f;

    /// <summary>Seconds for which the server waits for a friend who has accepted.</summary>
    const float PartnerArrivalTimeout = 20f;

    /// <summary>Whom the player has asked; 0 for nobody, and for everybody in a channel or the clan.</summary>
    public long InviteeVexaKey { get; set; }

    SecondTicker ticker;

    /// <summary>Seconds since the friend was asked or has accepted.</summary>
    float autoCancelTimer;

    /// <summary>The player has got ready to play with his partner, not with whomever the server finds.</summary>
    bool isReadyForPartner;

    public void StartInviting(eSWITCH_WAIT_STATE state)
    {
        (waitState, autoCancelTimer) = (state, 0f);
        mInvitePopup.Hide();
        mInvitingMessage.TextKey = state switch
        {
            FRIEND_INVITING => "MATCH_SWITCH_INVITE_02",
            PARTY_SEARCHING => "MATCH_SWITCH_SEARCH_01",
            _ => "MATCH_SWITCH_SEARCH_02",
        };
        mBtnInvitingCancel.Object.Active = state is FRIEND_INVITING or FRIEND_INCOMING;
        mBtnInvitingCancel.Interactable = state == FRIEND_INVITING;
        Refresh();
    }

    public override void WaitForGuest(CHAT_CONTENT audience, [TextKey] string messageKey)
    {
        InviteeVexaKey = 0;
        StartInviting(FRIEND_INVITING);
        base.WaitForGuest(audience, messageKey);
    }

    public void CancelInviting()
    {
        (waitState, InviteeVexaKey) = (null, 0);
        Refresh();
    }

    /// <param name="isSoloParty">Whether the server has found the partner, who is then first shown when the round begins.</param>
    public void StartMatching(PARTY_JOIN_INFO joinInfo, bool isSoloParty)
    {
        Chat.EndInvitation();
        if (isSoloParty)
        {
            mInvitingMessage.text = CTextData.GetTextFormat("MATCH_SWITCH_FOUND", joinInfo.teamName.Text());
            return;
        }
        (SwitchMatches.MyPartyMember, waitState, InviteeVexaKey, isOwner) = (joinInfo, null, joinInfo.userVexaKey, !joinInfo.isPartyLeader);
        Refresh();
    }

    /// <summary>Joins the party of a friend who is waiting there.</summary>
    public void JoinParty(int serial)
    {
        StartInviting(HOST_INCOMING);
        Network.GAME_REQ_PARTY_JOIN(serial).Await(onRefused: CancelInviting);
    }

    /// <summary>
    /// Cancels the invitation of a partner who doesn't answer or arrive in time. An invitation to a channel has no time limit.
    /// </summary>
    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Matches.CloseOldSeason();
        if (waitState is not (FRIEND_INVITING or FRIEND_INCOMING) || InviteeVexaKey == 0) return;
        autoCancelTimer += Clock.RealDelta;
        if (autoCancelTimer <= (waitState == FRIEND_INVITING ? AUTO_INVITE_CANCEL_TIME : PartnerArrivalTimeout)) return;
        autoCancelTimer = 0f; // prevents a second request before the server answers
        Windows.ShowInstancePopup("FRIENDLYMATCH_INSTANT_CANCEL");
        OnClickCancelInviting();
    }

    public void OnClickInvite()
    {
        if (Inventory.CheckRoomForGear()) OpenInvitePopup();
    }

    public override void OnClickCancelInviting()
    {
        if (InviteeVexaKey != 0)
        {
            Network.GAME_REQ_PARTY_INVITE_CANCEL(InviteeVexaKey).Await();
            return;
        }
        Chat.EndInvitation();
        CancelInviting();
    }

    public void OnClickReady()
    {
        if (!Inventory.CheckRoomForGear()) return;
        CNetwork.RejectInvitation(); // other inviting players needn't wait
        isReadyForPartner = !IsAlone;
        SendReady(isReady: true);
    }

    public void OnClickCancelReady() => SendReady(isReady: false);

    static void SendReady(bool isReady) => Network.GAME_REQ_PARTY_READY(isReady).Await();

    /// <summary>
    /// The match would otherwise begin without a player who has switched to another window. An invited partner can still join.
    /// </summary>
    protected override void OnPaused(bool isPaused)
    {
        bool isGettingReady = Network.mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_PARTY_READY) is not null;
        if (!isPaused || IsStarting || !isGettingReady && !IsReady(OwnKey)) return;
        OnClickCancelReady();
        ShowMatchMissed();
    }

    public void OnClickMemberKick()
    {
        if (SwitchMatches.MyPartyMember is not { } partner) return;
        Network.GAME_REQ_PARTY_MEMBER_KICK(partner.userVexaKey).Await();
    }

    public void OnClickGolfer() => Windows.ShowCharacterSelectPopup(eDeckType.match);
}

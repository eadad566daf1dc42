using static NetMessage.eSERVER_GAME_NOT;
using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <content>What members and the owner can do.</content>
public sealed partial class UI_MultiFriendlyMatchRoom
{
    /// <summary>Any course becomes a certain one now. Everybody hears which, and then the round begins.</summary>
    public void OnClickStart()
    {
        if (!IsOwner || !IsEverybodyReady) return;
        using (TriggerSequenceHandle? sequence = Network.mSeqProcess.BeginTriggerSequence())
            sequence?.PushBackTrigger(GAME_NOT_ROOM_SETTING, OnClickReady); // nobody leaves before the answer
        Network.GAME_REQ_ROOM_SETTING(Friendly.MultiFriendlyMatchOption);
    }

    public void OnClickReady()
    {
        UIUtil.Await(GAME_REQ_ROOM_READY);
        Network.GAME_REQ_ROOM_READY();
    }

    public void OnClickCancelReady()
    {
        UIUtil.Await(GAME_REQ_ROOM_UNREADY);
        Network.GAME_REQ_ROOM_UNREADY();
    }

    public void OnClickInvite()
    {
        SetHoldBackButton(true);
        mInvitePopup.Init();
    }

    public void OnClickOption()
    {
        SetHoldBackButton(true);
        mOptionPopup.InitForMulti();
    }

    public void OnClickChangeCharacter() => Windows.ShowCharacterSelectPopup(eDeckType.friendlymatch);
}

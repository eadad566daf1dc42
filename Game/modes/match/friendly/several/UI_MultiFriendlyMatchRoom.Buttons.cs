using static NetMessage.eSERVER_GAME_NOT;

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

    public void OnClickReady() => Network.GAME_REQ_ROOM_READY().Await();

    public void OnClickCancelReady() => Network.GAME_REQ_ROOM_UNREADY().Await();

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

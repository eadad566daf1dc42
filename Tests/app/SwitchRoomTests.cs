using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class SwitchRoomTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose()
    {
        SwitchMatchManager.Instance.ClearAllPartyInfo();
        pilot.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_round_together_the_room_still_knows_who_leads(bool isPartnersParty)
    {
        pilot.EnterLobby();
        using var server = new FarServer(pilot);
        SwitchMatchManager.Instance.MyPartyMember = new PARTY_JOIN_INFO { userVexaKey = 2, isPartyLeader = isPartnersParty, deckInfos = [CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D01)] };
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.MATCH_SWITCH_MODE);
        pilot.Until("the room is open", static () => UIWindowManager.Instance!.GetMenu<UI_SwitchMatchRoom>() is not null);
        pilot.Step(3);
        UI_SwitchMatchRoom room = UIWindowManager.Instance.GetMenu<UI_SwitchMatchRoom>()!;
        Assert.Equal((isPartnersParty, !isPartnersParty, !isPartnersParty),
            (room.m_OtherSide.m_OwnerMark.Active, room.m_MySide.m_OwnerMark.Active, room.mBtnOtherPlayerKick.Active));
    }
}

using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class FittingRoomTests : ConnectedLobby
{
    [Fact]
    public void Who_comes_while_another_golfer_turns_round_faces_the_player_and_has_its_own_voice()
    {
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 9 });
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D02, level = 9 });
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.FITTINGROOM_CHARACTER);
        pilot.Until("the fitting room is open", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_CharacterCostume);
        pilot.Seconds(1f);
        var room = (UI_CharacterCostume)UIWindowManager.Instance.CurrentMenuBase!;
        Assert.True(SoundManager.Instance!.PlayVoice("D01_BUNDLE/VOICE_D01_CLOTHES", 1f));
        room.OnClickTurn();
        pilot.Step(2);
        room.m_Switch.OnClickNext();
        Assert.False(SoundManager.Instance.IsPlayingChannel((int)SoundManager.EnumAudioSourceIndex.voice));
        Quaternion turn = CPlayerManager.PlayerOutGameInstance()!.Transform.Rotation;
        pilot.Seconds(0.5f);
        Assert.Equal(turn, CPlayerManager.PlayerOutGameInstance()!.Transform.Rotation);
    }
}

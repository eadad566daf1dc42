using System.Numerics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class FittingRoomTests : ConnectedLobbyTest
{
    [Fact]
    public void A_golfer_who_arrives_mid_turn_faces_the_player_with_its_own_voice()
    {
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D01, level = 9 });
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D02, level = 9 });
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.FITTINGROOM_CHARACTER);
        pilot.WaitUntil("the fitting room is open", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_CharacterCostume);
        pilot.WaitSeconds(1f);
        var fittingRoom = (UI_CharacterCostume)UIWindowManager.Instance.CurrentMenuBase!;
        Assert.True(SoundManager.Instance!.PlayVoice("D01_BUNDLE/VOICE_D01_CLOTHES", 1f));
        fittingRoom.JumpToZoomInCharacterBack();
        pilot.Step(2);
        fittingRoom.m_Switch.OnClickNext();
        Assert.False(SoundManager.Instance.IsPlayingChannel((int)SoundManager.EnumAudioSourceIndex.voice));
        Quaternion rotationBefore = CPlayerManager.PlayerOutGameInstance()!.Transform.Rotation;
        pilot.WaitSeconds(0.5f);
        Assert.Equal(rotationBefore, CPlayerManager.PlayerOutGameInstance()!.Transform.Rotation);
    }
    /// <summary>The set Star Watch has golden eyes while all of it is shown, and its own entrance.</summary>
    [Fact]
    public void The_tailor_shows_every_change_of_a_whole_set()
    {
        const int StarWatchSet = 8;
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.COSTUME_SHOP,
            new Metadata { { "COSTUME_SHOP_PANEL", COSTUME_SHOP_PANEL.COSTUME_SET } });
        pilot.WaitUntil("the tailor shows sets", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_CharacterCostumeShop);
        pilot.WaitSeconds(1f);
        UI_CostumeSetPanel setPanel = ((UI_CharacterCostumeShop)UIWindowManager.Instance.CurrentMenuBase!).m_CostumeSetPanel;
        Texture ownEyes = GetEyeTexture();
        for (int set = 1; set < StarWatchSet; set++) setPanel.OnClickNextSet();
        Assert.NotSame(ownEyes, GetEyeTexture());
        setPanel.OnClickPiece(0);
        Assert.Same(ownEyes, GetEyeTexture());
        setPanel.OnClickPiece(0);
        Assert.NotSame(ownEyes, GetEyeTexture());
        setPanel.OnClickPreviousSet();
        setPanel.OnClickPreviousSet();
        Assert.Same(ownEyes, GetEyeTexture());

        ((UI_CharacterCostumeShop)UIWindowManager.Instance.CurrentMenuBase!).CharacterSelectClose(eCHAR_TYPE.D02);
        Assert.Equal(eCHAR_TYPE.D02, CPlayerManager.PlayerOutGameInstance()!.mCharType);
        setPanel.OnClickPreviousSet(); // the last set of the golfer before
        Assert.Equal(eCHAR_TYPE.D01, CPlayerManager.PlayerOutGameInstance()!.mCharType);

        static Texture GetEyeTexture() => CPlayerManager.PlayerOutGameInstance()!.m_sPlayerObject!.GetAllInChildren<MeshRenderer>()
            .Find(static renderer => renderer.Object.Name.EndsWith("_HDEYE", StringComparison.Ordinal))!.GetOwnMaterials()[0].Texture!;
    }
}

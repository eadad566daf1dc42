using System.Collections;

namespace Plumefrolic;

/// <summary>The photo booth, where the player chooses a golfer, a caddie and a pose.</summary>
public sealed class UIShareScreenShot : UIMenuBase
{
    const float PictureAspectRatio = 4f / 3f;
    const float FlashSeconds = 0.35f;

    public SceneObject m_Controls;
    public SceneObject m_Flash;
    public UIRect m_CaddiePanel;
    public SceneObject mSnsRewardNoti;
    public Q4Text mSnsRewardNotiText;

    readonly List<UIBoothCaddie> caddies = [];
    PLAY_DECK_INFO deck;
    Metadata? entryMetadata;

    /// <summary>Whether the player came from the reels, where the first shared picture is rewarded.</summary>
    public bool IsSnsReward { get; private set; }

    public static string PictureFile => Path.Combine(AppFolders.Data, "character_screenshot.jpeg");

    /// <summary>Returns to the same golfer and caddie, and from there to the reels if the player came from them.</summary>
    public override Metadata Bookmark => new()
    {
        { "snsReward", IsSnsReward }, { "CADDIE", deck.caddie },
        { RESERVED_WORD_BACK_BUTTON_MENU, entryMetadata?.Get<object>(RESERVED_WORD_BACK_BUTTON_MENU) },
        { RESERVED_WORD_BACK_BUTTON_MENU_METADATA, entryMetadata?.Get<object>(RESERVED_WORD_BACK_BUTTON_MENU_METADATA) },
    };

    CharacterEmotion? Emotion => CCharacterEmotion.Instance.GetEmotion(deck.charType);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        entryMetadata = metadata;
        IsSnsReward = metadata.Get("snsReward", false);
        mSnsRewardNoti.Active = IsSnsReward && !SlotMachine.m_bIsReceiveSnsReward;
        mSnsRewardNotiText.TextKey = RewardText;
        deck = IsSnsReward ? GetSlotMachineOutfit() : Golfers.MakeDeckInfo(Golfers.m_leaderCharacter);
        SetCaddie(metadata.Get("CADDIE", deck.caddie));
        CCharacterEmotion.Instance.Init();
        ShowCaddies();
        LobbyStage.OpenPhotoBooth(deck);
    }

    /// <summary>The golfer for whom the reels were spun, in the outfit that they have drawn.</summary>
    static PLAY_DECK_INFO GetSlotMachineOutfit()
    {
        COSTUME_SLOT_MACHINE_INFO draw = SlotMachine.m_CostumeSlotMachineInfo;
        PLAY_DECK_INFO deck =
            Golfers.MakeDeckInfo(Items.GetCostumeSlotMachineData(draw.slotMachineId)?.charType ?? Golfers.m_leaderCharacter);
        if (draw.clothesCostumeID > 0)
            deck.costume = [draw.clothesCostumeID, draw.hairCostumeID, draw.faceCostumeId, draw.bagCostumeId];
        return deck;
    }

    void ShowCaddies()
    {
        eCADDIE_TYPE[] ownCaddies = [.. Enumerable.Range(0, (int)eCADDIE_TYPE.MAX)
            .Select(static type => (eCADDIE_TYPE)type).Where(static type => Golfers.GetCaddieInfo(type) is not null)];
        caddies.Clear();
        caddies.AddRange(UIUtil.ResizeChildren<UIBoothCaddie>(m_CaddiePanel.Transform, ownCaddies.Length));
        for (int i = 0; i < ownCaddies.Length; i++) caddies[i].Show(ownCaddies[i], ownCaddies[i] == deck.caddie, SelectCaddie);
    }

    /// <summary>Adds a caddie to the picture, or removes it if it is already there.</summary>
    void SelectCaddie(eCADDIE_TYPE caddie)
    {
        SetCaddie(caddie == deck.caddie ? eCADDIE_TYPE.NONE : caddie);
        ShowCaddies();
        LobbyStage.Current?.ChangeCaddie(deck);
    }

    void SetCaddie(eCADDIE_TYPE caddie)
    {
        deck.caddie = caddie;
        for (int i = 0; i < deck.caddieCostume.Length; i++)
            deck.caddieCostume[i] = Inventory.GetCaddieCostumeEquipTableID(caddie, (eCADDIE_COSTUME)i);
    }

    public void OnClcikAnimation1() => ShowPose(Emotion?.Happy);

    public void OnClcikAnimation2() => ShowPose(Emotion?.Sad);

    public void OnClcikAnimation3() => ShowPose(Emotion?.Swing);

    public void OnClcikAnimation4() => ShowPose(Emotion?.Costume);

    static void ShowPose(EmotionPoses? poses)
    {
        if (poses is null) return;
        (bool withClub, float rotation, float sideOffset) = (poses.HasGear, poses.Rotation, poses.Position);
        LobbyStage.Current?.TakePose(poses.TakeAnimation(), withClub, rotation, sideOffset);
    }

    public void OnClickAlbum() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.ALBUM, new Metadata
    {
        { RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU, (IReadOnlyList<eMENU_MODE>)[eMENU_MODE.CHARACTER_SCREENSHOT] },
        { RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU_METADATA, Bookmark },
    });

    public void OnClickCapture()
    {
        m_Controls.Active = false;
        Screenshot.Request(picture =>
        {
            if (PictureFiles.Write(PictureFile, picture.ToJpeg(PictureAspectRatio))) StartRoutine(ShowPicture());
            else m_Controls.Active = true;
        });
    }

    IEnumerator ShowPicture()
    {
        m_Flash.Active = true;
        yield return Wait.RealSeconds(FlashSeconds);
        m_Flash.Active = false;
        m_Controls.Active = true;
        UIWindowManager.Instance?.ShowCharacterScreenShotPopup();
    }

    /// <summary>Promises a reward for the first shared picture, or says that it has been paid.</summary>
    public static string RewardText => SlotMachine.m_bIsReceiveSnsReward ? "COSTUME_MACHINE_MESSAGE_2" : "COSTUME_MACHINE_TEXT_4";

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        mSnsRewardNotiText.TextKey = RewardText;
    }

    public override void OnExit()
    {
        LobbyStage.Current?.ResetTryOn();
        base.OnExit();
    }
}

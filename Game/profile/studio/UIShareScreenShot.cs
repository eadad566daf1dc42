using System.Collections;

namespace Plumefrolic;

/// <summary>The photo booth, where the player chooses a golfer, a caddie and a pose.</summary>
public sealed class UIShareScreenShot : UIMenuBase
{
    const float PictureShape = 4f / 3f;
    const float FlashSeconds = 0.35f;

    public SceneObject m_Controls;
    public SceneObject m_Flash;
    public UIRect m_CaddiePanel;
    public SceneObject mSnsRewardNoti;
    public Q4Text mSnsRewardNotiText;

    readonly List<UIBoothCaddie> caddies = [];
    PLAY_DECK_INFO deck;
    Metadata? entered;

    /// <summary>Whether the player came from the reels, where the first shared picture is rewarded.</summary>
    public bool IsSnsReward { get; private set; }

    public static string PictureFile => Path.Combine(AppFolders.Data, "character_screenshot.jpeg");

    /// <summary>Returns to the same golfer and caddie, and from there to the reels if the player came from them.</summary>
    public override Metadata Bookmark => new()
    {
        { "snsReward", IsSnsReward }, { "CADDIE", deck.caddie },
            { RESERVED_WORD_BACK_BUTTON_MENU, entered?.Get<object>(RESERVED_WORD_BACK_BUTTON_MENU) },
        { RESERVED_WORD_BACK_BUTTON_MENU_METADATA, entered?.Get<object>(RESERVED_WORD_BACK_BUTTON_MENU_METADATA) },
    };

    CharacterEmotion? Emotion => CCharacterEmotion.Instance.GetEmotion(deck.charType);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        entered = metadata;
        IsSnsReward = metadata.Get("snsReward", false);
        mSnsRewardNoti.Active = IsSnsReward && !SlotMachine.m_bIsReceiveSnsReward;
        mSnsRewardNotiText.TextKey = RewardText;
        deck = IsSnsReward ? GetSlotMachineOutfit() : Golfers.MakeDeckInfo(Golfers.m_leaderCharacter);
        Bring(metadata.Get("CADDIE", deck.caddie));
        CCharacterEmotion.Instance.Init();
        ShowCaddies();
        LobbyStage.OpenBooth(deck);
    }

    /// <summary>The golfer for whom the reels were spun, in the outfit that they have drawn.</summary>
    static PLAY_DECK_INFO GetSlotMachineOutfit()
    {
        COSTUME_SLOT_MACHINE_INFO drawn = SlotMachine.m_CostumeSlotMachineInfo;
        PLAY_DECK_INFO deck =
            Golfers.MakeDeckInfo(Items.GetCostumeSlotMachineData(drawn.slotMachineId)?.charType ?? Golfers.m_leaderCharacter);
        if (drawn.clothesCostumeID > 0)
            deck.costume = [drawn.clothesCostumeID, drawn.hairCostumeID, drawn.faceCostumeId, drawn.bagCostumeId];
        return deck;
    }

    void ShowCaddies()
    {
        eCADDIE_TYPE[] own = [.. Enumerable.Range(0, (int)eCADDIE_TYPE.MAX)
            .Select(static type => (eCADDIE_TYPE)type).Where(static type => Golfers.GetCaddieInfo(type) is not null)];
        caddies.Clear();
        caddies.AddRange(UIUtil.ResizeChildren<UIBoothCaddie>(m_CaddiePanel.Transform, own.Length));
        for (int i = 0; i < own.Length; i++) caddies[i].Show(own[i], own[i] == deck.caddie, SelectCaddie);
    }

    /// <summary>Adds a caddie to the picture, or removes it if it is already there.</summary>
    void SelectCaddie(eCADDIE_TYPE caddie)
    {
        Bring(caddie == deck.caddie ? eCADDIE_TYPE.NONE : caddie);
        ShowCaddies();
        LobbyStage.Current?.ChangeCaddie(deck);
    }

    void Bring(eCADDIE_TYPE caddie)
    {
        deck.caddie = caddie;
        for (int i = 0; i < deck.caddieCostume.Length; i++)
            deck.caddieCostume[i] = Bag.GetCaddieCostumeEquipTableID(caddie, (eCADDIE_COSTUME)i);
    }

    public void OnClcikAnimation1() => Pose(Emotion?.Happy);

    public void OnClcikAnimation2() => Pose(Emotion?.Sad);

    public void OnClcikAnimation3() => Pose(Emotion?.Swing);

    public void OnClcikAnimation4() => Pose(Emotion?.Costume);

    static void Pose(EmotionPoses? poses)
    {
        if (poses is null) return;
        (bool withClub, float turn, float aside) = (poses.HasGear, poses.Rotation, poses.Position);
        LobbyStage.Current?.TakePose(poses.TakeAnimation(), withClub, turn, aside);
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
            if (PictureFiles.Write(PictureFile, picture.ToJpeg(PictureShape))) StartRoutine(ShowPicture());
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

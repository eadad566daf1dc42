namespace Plumefrolic;

/// <summary>A button that opens the golfer's emoticons: pictures on one tab, phrases on the other.</summary>
public sealed class UIEmoticon : Component
{
    public SceneObject mPopup;
    public Q4Toggle mToggleBlock;

    /// <summary>The panel with pictures, and the one with phrases.</summary>
    public SceneObject[] pannelArray;
    public UI_EmoticonSlotIngame[] SlotObjArray;
    public Q4Toggle[] m_toggleArray;

    eCHAR_TYPE mCurrentChar = eCHAR_TYPE.NONE;

    IEmoticonStage? Stage => Object.GetInParents<IEmoticonStage>() ?? UIWindowManager.Instance?.InGame?.CurrentUINameCardGroup;

    eCHAR_TYPE Speaker => CPlayerManager.MyPlayerInstance()?.mCharType ?? Golfers.GetCharacterDeck(Stage?.Deck ?? eDeckType.match)[0];

    public bool IsPopupOpen() => mPopup.Active;

    protected override void OnCreated() => mPopup.Active = false;

    protected override void OnDisabled() => Hide();

    /// <summary>Each golfer has its own emoticons.</summary>
    public void Init()
    {
        mToggleBlock.SetQuietly(EmoticonDefine.IsBlocked);
        if (mCurrentChar == Speaker) return;
        mCurrentChar = Speaker;
        m_toggleArray[0].IsOn = true;
        for (int tab = 0; tab < SlotObjArray.Length; tab++)
        {
            EmoticonOpenData[] slots = [.. Emoticons.GetAllEmoticonSlot(mCurrentChar).Where(slot => (int)slot.type == tab)];
            List<UI_EmoticonSlotIngame> newSlots = UIUtil.CreateGameObject<UI_EmoticonSlotIngame>(SlotObjArray[tab].Object, slots.Length);
            for (int i = 0; i < newSlots.Count; i++) newSlots[i].Init(this, slots[i]);
        }
    }

    public void Show()
    {
        Init();
        SoundManager.Instance?.PlayGameSE("SE_UI_PopUp03", 1f);
        mPopup.Active = true;
    }

    public void Hide() => mPopup.Active = false;

    public void OnClick()
    {
        if (IsPopupOpen()) Hide();
        else Show();
    }

    public void OnClickBlock(bool isBlocked) => EmoticonDefine.IsBlocked = isBlocked;

    public void ToggleSelected()
    {
        for (int tab = 0; tab < pannelArray.Length; tab++) pannelArray[tab].Active = m_toggleArray[tab].IsOn;
    }

    /// <summary>A player who has blocked emoticons can't send any.</summary>
    public void OnClickEmoticon(int index)
    {
        if (EmoticonDefine.IsBlocked)
        {
            UIWindowManager.Instance?.ShowInstancePopup("EMOTICON_OPTION_02");
            return;
        }
        Hide();
        if (Stage is not { } stage) return;
        if (stage.IsAlone) stage.SetEmoticon(Room.m_tMyPlayer.userVexaKey, index);
        else stage.SendEmoticon(index);
    }
}

namespace Plumefrolic;

/// <summary>Feeds a caddie. What it gains shows with every bite; the server hears of a whole meal.</summary>
public sealed class UICaddieMeals : UICaddiePanel
{
    const float SlideSpeed = 6f;

    public Q4Text m_Name;
    public Lettering m_Level;
    public Slider m_Exp;
    public Q4Text m_ExpText;
    public Q4Text m_Missing;
    public Q4Text m_EvolutionInfo;
    public Image m_Face;
    public UICaddieFoodSlot[] mFoodSlots;

    /// <summary>Where the caddie's mouth is.</summary>
    public UIRect m_CaddieDummy;

    CADDIE_INFO eater;
    CaddieProgress shown;
    int limit;

    public bool IsHungry => shown.Level < limit;

    public override void Show(CCaddie caddie, CADDIE_INFO? owned)
    {
        bool isAhead = Array.Exists(mFoodSlots, static slot => slot.IsMealUnderWay) && eater.slotIndex == owned!.slotIndex;
        eater = owned!;
        Bag.ClearNewMark(ITEM_TYPE.CADDIE_FOOD);
        Bag.IsCaddieFoodNotification = false;
        limit = CCaddieData.Instance.GetLevelLimit(eater);
        m_Name.TextKey = caddie.name;
        UIUtil.ChangeSprite("Icons/", caddie.cardimage, m_Face);
        for (int i = 0; i < mFoodSlots.Length; i++) mFoodSlots[i].SetCaddieFoodSlot(this, caddie.type, (eCADDIE_FOOD)i);
        m_EvolutionInfo.text = CCaddieData.Instance.CheckLastRank(caddie.type, eater.rank)
            ? CTextData.GetTextFormat("CADDIE_LEVEL_2", limit) : CTextData.GetTextFormat("CADDIE_LEVEL_1", limit);
        if (!isAhead) shown = new CaddieProgress(eater.level, eater.exp);
        ShowProgress();
        m_Exp.SetQuietly(Share);
    }

    float Share => IsHungry ? Math.Clamp((float)shown.Exp / shown.Need, 0f, 1f) : 1f;

    /// <summary>A bite more, before the server knows of it.</summary>
    public void Taste(int food)
    {
        int before = shown.Level;
        shown = shown.After(food, limit);
        ShowProgress();
        UICharacterCaddie.Instance?.m_Talk.Say((eCADDIE_TYPE)eater.slotIndex, shown.Level == before ? "FED" : "GROWN");
        if (shown.Level == before)
        {
            LobbyStage.Current?.GreetCaddie();
            return;
        }
        m_Exp.SetQuietly(0f);
        LobbyStage.Current?.LetCaddieCheer();
        SoundManager.Instance?.PlayGameSE("SE_UI_training_learn", 1f);
    }

    void ShowProgress()
    {
        m_Level.Content = $"{shown.Level}";
        m_ExpText.text = IsHungry ? $"{shown.Exp:N0} / {shown.Need:N0}" : "";
        m_Missing.text = IsHungry ? CTextData.GetTextFormat("CADDIE_MISSING_EXP", shown.Need - shown.Exp, shown.Level + 1)
            : CTextData.GetText("CADDIE_FULL");
    }

    protected override void OnFrame() =>
        m_Exp.SetQuietly(float.Lerp(m_Exp.Value, Share, Math.Min(Clock.Delta * SlideSpeed, 1f)));
}

namespace Plumefrolic;

/// <summary>Feeds a caddie. Every bite shows its gain immediately; the server is told about a whole meal.</summary>
public sealed class UICaddieMeals : UICaddiePanel
{
    const float SlideSpeed = 6f;

    public Q4Text m_Name;
    public Lettering m_Level;
    public Slider m_Exp;
    public Q4Text m_ExpText;
    public Q4Text m_ExpPercent;
    public Q4Text m_MaxLevel;
    public Q4Text m_Missing;
    public Q4Text m_EvolutionInfo;
    public Image m_Face;
    public UICaddieFoodSlot[] mFoodSlots;

    /// <summary>The position of the caddie's mouth.</summary>
    public UIRect m_CaddieDummy;

    CADDIE_INFO eater;

    /// <summary>The progress including bites that are still in the air.</summary>
    CaddieProgress fed;

    /// <summary>The progress including only bites that have arrived.</summary>
    CaddieProgress shown;
    int inAir, limit;

    public bool IsHungry => fed.Level < limit;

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
        if (!isAhead) fed = new CaddieProgress(eater.level, eater.exp);
        if (!isAhead && inAir == 0) shown = fed;
        ShowProgress();
        m_Exp.SetQuietly(Share);
    }

    bool IsFull => shown.Level >= limit;

    float Share => IsFull ? 1f : Math.Clamp((float)shown.Exp / shown.Need, 0f, 1f);

    /// <summary>Adds a bite that has just been thrown, before the server knows about it.</summary>
    public void StartFood(int food)
    {
        fed = fed.After(food, limit);
        inAir++;
    }

    public void ArriveFood(int food)
    {
        inAir--;
        int before = shown.Level;
        shown = inAir == 0 ? fed : shown.After(food, limit);
        if (!Object.ActiveInScene) return;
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
        m_ExpText.text = IsFull ? "" : $"({shown.Exp}/{shown.Need})";
        m_ExpPercent.text = IsFull ? "" : $"{(int)(Share * 100f)}%";
        m_MaxLevel.text = $"/{limit}";
        m_Missing.text = IsFull ? CTextData.GetText("CADDIE_FULL")
            : CTextData.GetTextFormat("CADDIE_MISSING_EXP", shown.Need - shown.Exp, shown.Level + 1);
    }

    protected override void OnFrame() =>
        m_Exp.SetQuietly(float.Lerp(m_Exp.Value, Share, Math.Min(Clock.Delta * SlideSpeed, 1f)));
}

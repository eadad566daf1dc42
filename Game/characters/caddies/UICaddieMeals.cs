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

    CADDIE_INFO caddieInfo;

    /// <summary>The progress including bites that are still in the air.</summary>
    CaddieProgress fedProgress;

    /// <summary>The progress including only bites that have arrived.</summary>
    CaddieProgress shownProgress;
    int flyingBiteCount, maxLevel;

    public bool IsHungry => fedProgress.Level < maxLevel;

    public override void Show(CCaddie caddie, CADDIE_INFO? ownedCaddie)
    {
        bool isDisplayAhead = Array.Exists(mFoodSlots, static slot => slot.IsMealUnderWay)
            && caddieInfo.slotIndex == ownedCaddie!.slotIndex;
        caddieInfo = ownedCaddie!;
        Inventory.ClearNewMark(ITEM_TYPE.CADDIE_FOOD);
        Inventory.IsCaddieFoodNotification = false;
        maxLevel = CCaddieData.Instance.GetLevelLimit(caddieInfo);
        m_Name.TextKey = caddie.name;
        UIUtil.ChangeSprite("Icons/", caddie.cardimage, m_Face);
        for (int i = 0; i < mFoodSlots.Length; i++) mFoodSlots[i].SetCaddieFoodSlot(this, caddie.type, (eCADDIE_FOOD)i);
        m_EvolutionInfo.text = CCaddieData.Instance.CheckLastRank(caddie.type, caddieInfo.rank)
            ? CTextData.GetTextFormat("CADDIE_LEVEL_2", maxLevel) : CTextData.GetTextFormat("CADDIE_LEVEL_1", maxLevel);
        if (!isDisplayAhead) fedProgress = new CaddieProgress(caddieInfo.level, caddieInfo.exp);
        if (!isDisplayAhead && flyingBiteCount == 0) shownProgress = fedProgress;
        ShowProgress();
        m_Exp.SetQuietly(ExpFraction);
    }

    bool IsFull => shownProgress.Level >= maxLevel;

    float ExpFraction => IsFull ? 1f : Math.Clamp((float)shownProgress.Exp / shownProgress.NeededExp, 0f, 1f);

    /// <summary>Adds a bite that has just been thrown, before the server knows about it.</summary>
    public void StartFood(int foodExp)
    {
        fedProgress = fedProgress.AddFood(foodExp, maxLevel);
        flyingBiteCount++;
    }

    public void ArriveFood(int foodExp)
    {
        flyingBiteCount--;
        int levelBefore = shownProgress.Level;
        shownProgress = flyingBiteCount == 0 ? fedProgress : shownProgress.AddFood(foodExp, maxLevel);
        if (!Object.ActiveInScene) return;
        ShowProgress();
        UICharacterCaddie.Instance?.m_Talk.Say((eCADDIE_TYPE)caddieInfo.slotIndex, shownProgress.Level == levelBefore ? "FED" : "GROWN");
        if (shownProgress.Level == levelBefore)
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
        m_Level.Content = $"{shownProgress.Level}";
        m_ExpText.text = IsFull ? "" : $"({shownProgress.Exp}/{shownProgress.NeededExp})";
        m_ExpPercent.text = IsFull ? "" : $"{(int)(ExpFraction * 100f)}%";
        m_MaxLevel.text = $"/{maxLevel}";
        m_Missing.text = IsFull ? CTextData.GetText("CADDIE_FULL")
            : CTextData.GetTextFormat("CADDIE_MISSING_EXP", shownProgress.NeededExp - shownProgress.Exp, shownProgress.Level + 1);
    }

    protected override void OnFrame() =>
        m_Exp.SetQuietly(float.Lerp(m_Exp.Value, ExpFraction, Math.Min(Clock.Delta * SlideSpeed, 1f)));
}

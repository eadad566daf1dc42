namespace Plumefrolic;

/// <summary>A caddie of the team: its progress, its abilities, and the buttons for improving them.</summary>
public sealed class UICaddieInfo : UICaddiePanel
{
    const float MaxStat = 30f;

    public Q4Text m_Name;
    public UICaddieRank m_Rank;
    public Lettering m_Level;
    public Slider m_Exp;
    public Q4Text m_ExpText;
    public Q4Text m_ExpPercent;

    /// <summary>The highest level of its rank.</summary>
    public Q4Text m_MaxLevel;

    /// <summary>An outfit for each rank.</summary>
    public UIRect m_Outfits;
    public Q4Text m_GoodAt;

    /// <summary>The two stats that the caddie helps with.</summary>
    public Q4Text[] m_StatNames;
    public Lettering[] m_Stats;
    public Slider[] m_StatBars;

    /// <summary>Its own trick, and those that it learns.</summary>
    public UICaddieSkillSlot[] m_CaddieSkillSlots;
    public Image mMatchCharImage;
    public Q4Text mMatchCharName;

    public TickerView m_MatchingAlarm;
    public SceneObject m_StatAlarm;
    public Q4Text m_StatPoints;
    public SceneObject m_SkillAlarm;
    public SceneObject m_CostumeAlarm;
    public SceneObject m_EvolutionAlarm;
    public SceneObject m_FoodAlarm;
    public SceneObject m_LevelUpButton;
    public SceneObject m_EvolutionButton;
    public SceneObject m_Grown;

    public override void Show(CCaddie caddie, CADDIE_INFO? ownedCaddie)
    {
        m_Name.TextKey = caddie.name;
        m_GoodAt.TextKey = caddie.simpleDesc;
        m_Rank.Rank = ownedCaddie!.rank;
        m_Level.Content = $"{ownedCaddie.level}";
        int neededExp = CCaddieData.Instance.GetCaddieLevel(ownedCaddie.level)?.exp ?? 0;
        bool isAtLimit = CharacterSlotManager.IsAtRankLimit(ownedCaddie);
        float fraction = isAtLimit || neededExp == 0 ? 1f : Math.Clamp((float)ownedCaddie.exp / neededExp, 0f, 1f);
        m_Exp.SetQuietly(fraction);
        m_ExpText.text = isAtLimit ? "" : $"({ownedCaddie.exp}/{neededExp})";
        m_ExpPercent.text = isAtLimit ? "" : $"{(int)(fraction * 100f)}%";
        m_MaxLevel.text = $"/{CCaddieData.Instance.GetLevelLimit(ownedCaddie)}";
        UICaddieCostumeSetSlot.ShowAll(m_Outfits, caddie, ownedCaddie,
            static (_, _) => UIWindowManager.Instance?.GetMenu<UI_Caddie>()?.OnClickCaddieCostumes());
        eABILITY_TYPE[] stats = [caddie.stat_1, caddie.stat_2];
        for (int i = 0; i < stats.Length; i++)
        {
            int points = ownedCaddie.abt[(int)stats[i]];
            m_StatNames[i].TextKey = CharacterStats.GetNameKey(stats[i]);
            m_Stats[i].Content = $"+{points}";
            m_StatBars[i].SetQuietly(Math.Min(points / MaxStat, 1f));
        }
        for (int i = 0; i < m_CaddieSkillSlots.Length; i++) m_CaddieSkillSlots[i].Show(caddie, ownedCaddie, i);
        ShowGolfer(caddie.type);
        m_MatchingAlarm.SetPath($"{caddie.type}_Matching");
        m_StatAlarm.Active = ownedCaddie.statPoint > 0;
        m_StatPoints.text = $"{ownedCaddie.statPoint}";
        m_SkillAlarm.Active = Golfers.GetFreeSkillSlot(caddie.type) >= 0;
        m_CostumeAlarm.Active = CharacterSlotManager.HasNewClothes(caddie.type);
        m_EvolutionAlarm.Active = CharacterSlotManager.CanEvolve(ownedCaddie);
        m_FoodAlarm.Active = Golfers.HasNewFood(caddie.type);
        bool isLastRank = CCaddieData.Instance.CheckLastRank(caddie.type, ownedCaddie.rank);
        m_LevelUpButton.Active = !isAtLimit;
        m_EvolutionButton.Active = isAtLimit && !isLastRank;
        m_Grown.Active = isAtLimit && isLastRank;
    }

    void ShowGolfer(eCADDIE_TYPE caddie)
    {
        CharacterSlotData? golfer = Golfers.GetEquippedCharacterInfo(caddie);
        UIUtil.ChangeSprite("Icons/", golfer?.icon ?? "golfer", mMatchCharImage);
        mMatchCharName.text = golfer is null ? CTextData.GetText("CADDIE_ALONE")
            : CTextData.GetTextFormat("CADDIE_WALKS_WITH", CTextData.GetText(golfer.name));
    }
}

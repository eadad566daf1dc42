namespace Plumefrolic;

/// <summary>How far a caddie has come, and what the player can do for it: food for its level, practice for its stats, tricks.</summary>
public sealed class UI_CaddieGrowth : Component
{
    public Q4Text m_Level;
    public Slider m_Exp;

    /// <summary>One for each of the two stats that the caddie helps with.</summary>
    public Q4Button[] m_Practise;
    public Q4Text[] m_Stats;
    public Q4Text m_Tricks;
    public Q4Button m_Learn;
    public Q4Button m_Feed;
    public Q4Text m_FeedText;

    CCaddie caddie;

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    static ServerItemData? Food => InventoryManager.Instance.GetHaveCaddieFood(eCADDIE_FOOD.MELON);

    /// <param name="owned">Null for a caddie that hasn't come yet.</param>
    public void Show(CCaddie shown, CADDIE_INFO? owned)
    {
        caddie = shown;
        Object.Active = owned is not null;
        if (owned is null) return;
        int need = CCaddieData.Instance.GetCaddieLevel(owned.level)?.exp ?? 0;
        m_Level.text = CTextData.GetTextFormat("GOLFER_LEVEL", owned.level);
        m_Exp.SetQuietly(owned.level < shown.max_lv && need > 0 ? Math.Clamp((float)owned.exp / need, 0f, 1f) : 1f);
        eABILITY_TYPE[] stats = [shown.stat_1, shown.stat_2];
        for (int i = 0; i < stats.Length; i++)
        {
            m_Stats[i].text = $"{CTextData.GetText($"STAT_{stats[i]}")} +{owned.abt[(int)stats[i]]}";
            m_Practise[i].Interactable = owned.statPoint > 0;
        }
        string[] tricks = [.. owned.skill.Select(ItemManager.Instance.GetAbilityData).OfType<AbilityData>()
            .Select(trick => trick.GetNameStr())];
        m_Tricks.text = tricks.Length > 0 ? string.Join(", ", tricks) : CTextData.GetText("CADDIE_NO_TRICK");
        m_Learn.Interactable = Golfers.GetFreeSkillSlot(shown.type) >= 0;
        int meals = Food?.Count ?? 0;
        m_Feed.Interactable = meals > 0 && owned.level < shown.max_lv;
        m_FeedText.text = CTextData.GetTextFormat("CADDIE_FEED", meals);
    }

    public void OnClickFirstStat() => Practise(caddie.stat_1);

    public void OnClickSecondStat() => Practise(caddie.stat_2);

    void Practise(eABILITY_TYPE stat)
    {
        var points = new byte[(int)eABILITY_TYPE.MAX];
        points[(int)stat] = 1;
        CNetwork.Instance.GAME_REQ_CADDIE_STAT_UP(caddie.type, points);
    }

    public void OnClickLearn() => CNetwork.Instance.GAME_REQ_CADDIE_SKILL_ACTIVATE(caddie.type, Golfers.GetFreeSkillSlot(caddie.type));

    public void OnClickFeed()
    {
        if (Food is { } food)
            CNetwork.Instance.GAME_REQ_CADDIE_LEVEL_UP(caddie.type, InventoryManager.Instance.GetServerUniqueId(food.server_idx), 1);
    }
}

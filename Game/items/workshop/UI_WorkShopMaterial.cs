namespace Plumefrolic;

/// <summary>One recipe: what comes out, what goes in, and whether that is there.</summary>
public sealed class UI_WorkShopMaterial : Component, IRefreshable
{
    public UIRankFrame m_Ground;
    public Image mResultItemIcon;
    public UIMiniTooltipLauncher m_ResultToolTip;
    public Image m_Owner;
    public Q4Text mResultItemName;
    public SceneObject[] m_Stars;
    public Q4Text mResultItemCount;
    public SceneObject m_TimeLimit;
    public Q4Text m_LimitText;
    public Q4Text mBonusItemCount;
    public SceneObject m_Odds;
    public SceneObject m_Choices;
    public UIRect m_Slots;
    public UIRect m_Needs;

    /// <summary>The number of missing ingredients. If none is missing, the cards that will be returned.</summary>
    public Q4Text m_Missing;
    public Q4Button m_BtnMake;
    public SceneObject m_Cost;
    public Image m_CostIcon;
    public Q4Text m_CostText;
    public Color m_Enough;
    public Color m_Short;

    readonly List<UI_WorkShopMaterialItem> slots = [];
    WorkShopData recipe;
    List<WorkShopCommonMaterialData> materials = [];

    /// <summary>The last recipe shown.</summary>
    public WorkShopData? Recipe => recipe;

    /// <summary>What the player has put into the slots, by its keys.</summary>
    public IEnumerable<ulong> ChosenKeys => slots.Where(static slot => slot.ServerIndex != 0).Select(static slot => slot.ServerIndex);

    public void Init(WorkShopData newRecipe)
    {
        recipe = newRecipe;
        ShowResult();
        List<IGrouping<int, WorkShopConditionMaterialData>> requirements = [.. Workshop.GetConditionMaterial(recipe.conditionMatGroupId)];
        slots.Clear();
        slots.AddRange(UIUtil.ResizeChildren<UI_WorkShopMaterialItem>(m_Slots, requirements.Count).Take(requirements.Count));
        for (int i = 0; i < slots.Count; i++) slots[i].Init(requirements[i]);
        m_Slots.Object.Active = slots.Count > 0;
        ShowMaterials();
    }

    /// <summary>Mail may have brought a missing ingredient. The pieces in the slots stay there unless they are gone.</summary>
    void IRefreshable.Refresh()
    {
        ShowResult();
        foreach (UI_WorkShopMaterialItem slot in slots)
            if (Inventory.GetHaveItem(slot.ServerIndex) == ServerItemData.NULL) slot.SetConditionMaterial(0);
        ShowMaterials();
    }

    void ShowMaterials()
    {
        materials = [.. Workshop.GetCommonMaterial(recipe.commonMatGroupId)];
        WorkShopCommonMaterialData[] itemMaterials = [.. materials.Where(static material => !ItemManager.IsMoneyType(material.matType))];
        List<UI_TargetItemInfo> rows = UIUtil.ResizeChildren<UI_TargetItemInfo>(m_Needs, itemMaterials.Length);
        for (int i = 0; i < itemMaterials.Length; i++) rows[i].SetUI(itemMaterials[i].Price);
        ShowCost(materials.Find(static material => ItemManager.IsMoneyType(material.matType)));
        CheckAvailable();
    }

    void ShowResult()
    {
        m_Ground.Show(recipe.Rank);
        UIUtil.ShowItemIcon(recipe.resultType, recipe.resultId, mResultItemIcon);
        UIUtil.ShowOwner(recipe.resultType == eITEM_TYPE.COSTUME ? Items.GetItem(recipe.resultId) : ItemData.NULL, m_Owner);
        CUtil.SetMiniTooltipLauncher(m_ResultToolTip, recipe.resultType, recipe.resultId);
        mResultItemName.text = CUtil.GetItemName(recipe.resultType, recipe.resultId);
        UIUtil.ShowFirst(m_Stars, recipe.Rank);
        mResultItemCount.text = recipe.resultCount > 1 ? $"x{recipe.resultCount}" : "";
        m_Odds.Active = recipe.resultType == eITEM_TYPE.LUCKYBOX;
        m_Choices.Active = recipe.resultType == eITEM_TYPE.SELECT_PACKAGE;
        m_TimeLimit.Active = recipe.Limit.Exists;
        m_LimitText.text = CTextData.GetTextFormat($"WORKSHOP_LIMIT_{recipe.Limit.Cycle}", recipe.MadeInPeriod, recipe.accountLimit);
        mBonusItemCount.text = Campus.IsTeamActivityPointFullStack(recipe.tpCount) ? CTextData.GetText("WORKSHOP_POINTS_FULL")
            : CTextData.GetTextFormat("WORKSHOP_POINTS", recipe.tpCount);
    }

    /// <summary>The price in money appears on the button.</summary>
    void ShowCost(WorkShopCommonMaterialData? money)
    {
        m_Cost.Active = money is not null;
        if (money is null) return;
        UIUtil.ShowItemIcon(money.matType, money.matId, m_CostIcon);
        m_CostText.text = CUtil.GetMoneyCommaString(money.matCount);
        (m_CostText.Color, m_CostText.KeepsColorWhenDisabled) = (money.Price.IsAffordable ? m_Enough : m_Short, !money.Price.IsAffordable);
    }

    public void CheckAvailable()
    {
        int missingCount = slots.Count(static slot => slot.ServerIndex == 0)
            + materials.Count(static material => !material.Price.IsAffordable);
        m_BtnMake.Interactable = missingCount == 0;
        m_Missing.text = missingCount == 0 ? GearText.GetReturnedCardsText(ChosenKeys.Select(Inventory.GetHaveItem)) : missingCount == 1
            ? CTextData.GetText("WORKSHOP_MISSING_1") : CTextData.GetTextFormat("WORKSHOP_MISSING", missingCount);
    }

    public void OnClickPercentageInfo() => UIWindowManager.Instance?.ShowOdds(recipe.resultId);

    /// <summary>Shows the items that the player will be able to choose from.</summary>
    public void OnClickChoices() => UIWindowManager.Instance?.ShowChoices(recipe.resultId);

    public void OnClickMake()
    {
        if (recipe.IsUsedUp || recipe.IsOwned)
        {
            UIWindowManager.Instance?.ShowInstancePopup(recipe.IsOwned ? "NERR_BUY_REPURCHASE" : "WORKSHOP_MESSAGE_2");
            return;
        }
        if (Inventory.CheckRoomForCardsIn(ChosenKeys.Select(Inventory.GetHaveItem)))
            Network.GAME_REQ_WORKSHOP_CRAFTING(recipe.id, [.. slots.Select(static slot => slot.Info)])
                .AwaitWithButtonDisabled(m_BtnMake, CheckAvailable);
    }
}

/*
 * Holds the card and its material only as inventory ids and looks both up at each use. Init stores
 * the card and hooks up the tiles, then Refresh draws everything that depends on the card;
 * SelectMaterial redraws only the marks and what ShowMaterial covers. OnClickEnchat opens the
 * question and hands it Enchant, which sends the request. After the inventory changes, Refresh has
 * to run, as it drops a material that is gone.
 */
namespace Plumefrolic;

/// <summary>Improves a card with another one, which is used up. The chance of success is the largest text on the screen.</summary>
public sealed class UI_SkillCardEnchant : Component
{
    public UI_GearTiles m_Tiles;
    public UI_GearFace m_BaseSkillCard;
    public UI_GearFace m_MatSkillCard;
    public SceneObject m_EnchantRate;
    public Lettering m_TextEnchantRate;
    public Q4Text m_TextCurrentLevel;
    public Lettering m_TextNextLevel;
    public Q4Text m_TextStat;
    public Q4Text m_TextCurrentBonusStat;
    public Lettering m_TextNextBonusStat;
    public SceneObject m_Ability;
    public Q4Text m_TextCurrentDesc;
    public Lettering m_TextNextDesc;

    /// <summary>The description of the card's effect at the next level.</summary>
    public Q4Text m_TextItemDesc;
    public SceneObject m_Warning;
    public Q4Text m_TextWarning;
    public Q4Button m_BtnEnchant;

    /// <summary>
    /// A material of 0 means that none is chosen.
    /// </summary>
    ulong card, material;

    ServerItemData Card => Inventory.GetHaveItem(card);

    ServerItemData Material => Inventory.GetHaveItem(material);

    public void Init(ulong serverIndex)
    {
        (card, material) = (serverIndex, 0);
        // These read the fields when they are called, so a new choice needs no new delegates, only
        // ShowMarks.
        m_Tiles.IsChosen = materialCard => materialCard.server_idx == material;
        m_Tiles.GetNote = materialCard => new GearNote($"{SkillCardRules.GetSuccessChance(Card, materialCard):0.#}%");
        m_Tiles.Touched = materialCard => SelectMaterial(materialCard.server_idx);
        Refresh(resetPosition: true);
    }

    public void Refresh(bool resetPosition = false)
    {
        // Without the card, or at its top level, there is no next level to show, so the screen
        // stays as it is.
        if (Card == ServerItemData.NULL || Card.IsMaxEnchant()) return;
        // Must come before ShowMaterial, which would otherwise enable the button for a card that
        // is gone.
        if (Material == ServerItemData.NULL) material = 0;
        m_Tiles.Show(GearOrder.ForSale(Inventory.GetHaveItemDic()
            .Values.Where(materialCard => SkillCardRules.IsMaterialFor(materialCard, Card))), resetPosition);
        // The next level is found by the card's enchantIndex and its level plus one: a card at 3
        // asks for 4.
        SkillCardEnchantData? currentLevel = Card.GetCardLevel(), nextLevel = Items.GetSkillCardEnchantData(
            Items.GetSkillCardData(Card.table_idx)!.enchantIndex, Card.enchant_count + 1);
        m_BaseSkillCard.SetData(Card);
        m_TextCurrentLevel.text = $"{Card.enchant_count}";
        m_TextNextLevel.Content = $"{Card.enchant_count + 1}";
        m_TextStat.text = currentLevel is null ? "" : GearText.StatName(currentLevel.m_eStatType);
        m_TextCurrentBonusStat.text = GearText.Points((int)(currentLevel?.statValue ?? 0f));
        m_TextNextBonusStat.Content = GearText.Points((int)(nextLevel?.statValue ?? 0f));
        m_Ability.Active = nextLevel is { value: > 0f };
        m_TextCurrentDesc.text = $"{currentLevel?.DisplayValue:0.#}";
        m_TextNextDesc.Content = $"{nextLevel?.DisplayValue:0.#}";
        m_TextItemDesc.text = nextLevel?.GetDescStr() ?? "";
        m_TextWarning.text = SkillCardRules.GetLevelLossWarning(Card);
        m_Warning.Active = m_TextWarning.text != "";
        ShowMaterial();
    }

    public void SelectMaterial(ulong serverIndex)
    {
        material = serverIndex;
        m_Tiles.ShowMarks();
        ShowMaterial();
    }

    void ShowMaterial()
    {
        if (material == 0) m_MatSkillCard.SetEmpty();
        else m_MatSkillCard.SetData(Material);
        m_EnchantRate.Active = material != 0;
        m_TextEnchantRate.Content = $"{(material == 0 ? 0f : SkillCardRules.GetSuccessChance(Card, Material)):0.#}%";
        m_BtnEnchant.Interactable = material != 0;
    }

    /// <summary>Asks first, because a wrongly chosen card would be lost.</summary>
    public void OnClickEnchat() => UIWindowManager.Instance?.ShowSkillCardEnchantMessagePopup(card, material, Enchant);

    /// <summary>
    /// Reads both ids when it is called, not when the question opens. ShowMaterial as the callback
    /// sets the button by whether a material is chosen.
    /// </summary>
    void Enchant() => Network.GAME_REQ_SKILL_CARD_ENCHANT(Inventory.GetServerUniqueId(card), Inventory.GetServerUniqueId(material))
        .AwaitWithButtonDisabled(m_BtnEnchant, ShowMaterial);
}

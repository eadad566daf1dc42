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

    ulong card, material;

    ServerItemData Card => Bag.GetHaveItem(card);

    ServerItemData Material => Bag.GetHaveItem(material);

    public void Init(ulong serverIndex)
    {
        (card, material) = (serverIndex, 0);
        m_Tiles.IsChosen = other => other.server_idx == material;
        m_Tiles.NoteOn = other => new GearNote($"{SkillCardRules.ChanceOf(Card, other):0.#}%");
        m_Tiles.Touched = other => SelectMaterial(other.server_idx);
        Refresh(fromTop: true);
    }

    public void Refresh(bool fromTop = false)
    {
        if (Card == ServerItemData.NULL || Card.IsMaxEnchant()) return;
        if (Material == ServerItemData.NULL) material = 0;
        m_Tiles.Show(GearOrder.ForSale(Bag.GetHaveItemDic().Values.Where(other => SkillCardRules.Feeds(other, Card))), fromTop);
        SkillCardEnchantData? now = Card.GetCardLevel(), next = Items.GetSkillCardEnchantData(
            Items.GetSkillCardData(Card.table_idx)!.enchantIndex, Card.enchant_count + 1);
        m_BaseSkillCard.SetData(Card);
        m_TextCurrentLevel.text = $"{Card.enchant_count}";
        m_TextNextLevel.Content = $"{Card.enchant_count + 1}";
        m_TextStat.text = now is null ? "" : GearText.Stat(now.m_eStatType);
        m_TextCurrentBonusStat.text = GearText.Points((int)(now?.statValue ?? 0f));
        m_TextNextBonusStat.Content = GearText.Points((int)(next?.statValue ?? 0f));
        m_Ability.Active = next is { value: > 0f };
        m_TextCurrentDesc.text = $"{now?.ShownValue:0.#}";
        m_TextNextDesc.Content = $"{next?.ShownValue:0.#}";
        m_TextItemDesc.text = next?.GetDescStr() ?? "";
        m_TextWarning.text = SkillCardRules.WarningOf(Card);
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
        m_TextEnchantRate.Content = $"{(material == 0 ? 0f : SkillCardRules.ChanceOf(Card, Material)):0.#}%";
        m_BtnEnchant.Interactable = material != 0;
    }

    /// <summary>Asks first, because a wrongly chosen card would be lost.</summary>
    public void OnClickEnchat() => UIWindowManager.Instance?.ShowSkillCardEnchantMessagePopup(card, material, Enchant);

    void Enchant() => Network.GAME_REQ_SKILL_CARD_ENCHANT(Bag.GetServerUniqueId(card), Bag.GetServerUniqueId(material))
        .AwaitWithButtonDisabled(m_BtnEnchant, ShowMaterial);
}

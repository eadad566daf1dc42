namespace Plumefrolic;

/// <summary>One of several items, of which the player takes one.</summary>
public sealed class UIBirdiePassSelectPackageItem : Component
{
    public UI_RewardItem m_Reward;
    public Q4Text m_Owned;

    /// <summary>Covers items that the player already has.</summary>
    public SceneObject m_lockObject;

    Q4Toggle toggle => field ??= Object.Get<Q4Toggle>()!;

    SelectPackageData choice = new();
    Action<SelectPackageData>? choiceCallback;

    protected override void OnCreated() => toggle.Changed.Add(isOn =>
    {
        if (isOn) choiceCallback?.Invoke(choice);
    });

    /// <param name="onChosen">Null while the items can only be looked at.</param>
    public eCHOICE_OWNED Show(SelectPackageData newChoice, Action<SelectPackageData>? onChosen)
    {
        (choice, choiceCallback) = (newChoice, onChosen);
        toggle.Interactable = onChosen is not null;
        m_Reward.SetReward(newChoice.m_itemType, newChoice.m_rewardId, newChoice.m_rewardCount);
        m_Reward.ChangeTextDirty(m_Reward.ItemName); // names even gear and clothes, to help with the choice
        eCHOICE_OWNED owned = GetOwnership(newChoice);
        m_lockObject.Active = owned >= eCHOICE_OWNED.WHOLE_BOX;
        m_Owned.TextKey = owned switch
        {
            eCHOICE_OWNED.NOTHING => "CHOICE_NEW",
            eCHOICE_OWNED.PART => "CHOICE_OWNED_PART",
            _ => "CHOICE_OWNED",
        };
        m_Owned.Color = Template.Parts.Colors[owned == eCHOICE_OWNED.NOTHING ? "mintM" : "ink3"];
        return owned;
    }

    static eCHOICE_OWNED GetOwnership(SelectPackageData choice) => choice.m_itemType switch
    {
        eITEM_TYPE.COSTUME or eITEM_TYPE.GEAR when Inventory.IsExistItemToScriptIdx(choice.m_rewardId) => eCHOICE_OWNED.ITSELF,
        eITEM_TYPE.LUCKYBOX => GetBoxOwnership(choice.m_rewardId),
        _ => eCHOICE_OWNED.NOTHING,
    };

    /// <summary>
    /// How much of a box the player owns. Only clothes are owned permanently, so a box without clothes always counts as new.
    /// </summary>
    static eCHOICE_OWNED GetBoxOwnership(int box)
    {
        CLuckeyBagData[] clothes = [.. (Items.GetLuckyBoxDataList(box) ?? [])
            .SelectMany(static group => CLuckyBag.Instance.GetItemsByBagGroupId(group.luckyNumber, group.group) ?? [])
            .Where(static content => content.m_rewardType == eITEM_TYPE.COSTUME)];
        int owned = clothes.Count(static content => Inventory.IsExistItemToScriptIdx(content.m_rewardItemID));
        return owned == 0 ? eCHOICE_OWNED.NOTHING : owned < clothes.Length ? eCHOICE_OWNED.PART : eCHOICE_OWNED.WHOLE_BOX;
    }
}

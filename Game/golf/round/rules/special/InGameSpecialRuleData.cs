using System.Globalization;

namespace Plumefrolic;

/// <summary>A special rule of a round.</summary>
public sealed partial class InGameSpecialRuleData
{
    /// <summary>Whether players are told about the rule, with the texts and the icon below.</summary>
    [ExcelKey("display")] public bool display = true;
    [ExcelKey("ruleName")] public string ruleName = "";
    [ExcelKey("ruleDescription")] public string ruleDescription = "";
    [ExcelKey("ruleIconName")] public string ruleIconName = "";

    /// <summary>The rules of a group always apply together.</summary>
    [ExcelKey("groupID")] public int groupID;

    /// <summary>The rule's place in its group, which has fewer than ten, and its unique number.</summary>
    [ExcelKey("ruleIndex")] public int ruleIndex;
    [ExcelKey("indexID")] public int indexID;
    [ExcelKey("ruleType")] public eSPECIAL_RULE_CATEGORY ruleType;
    [ExcelKey("timing")] public eSPECIAL_RULE_TIMING timing;

    /// <summary>Whether the rule applies only in the easier hours of a weekly challenge.</summary>
    [ExcelKey("isEventRule")] public bool isEventRule;

    /// <summary>How much the rule gives, takes or allows.</summary>
    [ExcelKey("ruleInfoCount")] public int ruleInfoCount;
    public SPECIAL_RULE_UNIT_TYPE unitType;

    /// <summary>What the rule is about, by the numbers of its category: skills, items, stats or
    /// <see cref="SPECIAL_RULE_WIND_UNIT"/>.</summary>
    public List<int> ruleInfoIndex = [];

    /// <summary><see cref="ruleInfoIndex"/> as written in the table.</summary>
    [ExcelKey("ruleInfoIndexString")] public string ruleInfoIndexString = "";

    /// <summary>How often the rule has applied in this round, for rules that get stronger or run out.</summary>
    public int Uses { get; set; }

    /// <summary>Rules that get stronger with each curved shot stop doing so after the fifth.</summary>
    const int MaxSpinShots = 5;

    public int SpinShots => Math.Min(Uses, MaxSpinShots);

    public bool IsFullGrown => Uses >= MaxSpinShots;

    /// <summary>A copy of the rule for a new round, in which it hasn't applied yet.</summary>
    public InGameSpecialRuleData CloneForRound()
    {
        var rule = (InGameSpecialRuleData)MemberwiseClone();
        rule.Uses = 0;
        return rule;
    }

    /// <summary>The first listed item of a kind that the golfer can wear.</summary>
    public int? GetItemTableID(eCHAR_TYPE character, ITEM_TYPE itemType)
    {
        foreach (int id in ruleInfoIndex)
        {
            ItemData item = Items.GetItem(id);
            if (item.type == itemType && (item.characterlimit == eCHAR_TYPE.ALL || item.characterlimit == character)) return id;
        }
        return null;
    }

    /// <summary>The cups of a green with several, and how much wider than usual each is: "1,1|3,2.5".</summary>
    public IReadOnlyDictionary<int, float> GetHoleCupInfo()
    {
        var sizes = new Dictionary<int, float>();
        if (ruleType != eSPECIAL_RULE_CATEGORY.HOLE_COUNT) return sizes;
        foreach (string cup in ruleInfoIndexString.Split('|'))
            if (cup.Split(',') is [var number, var size] && int.TryParse(number, out int parsed)
                && float.TryParse(size, CultureInfo.InvariantCulture, out float ratio))
                sizes[parsed] = ratio;
        return sizes;
    }

    public string Description => CTextData.GetTextFormat(ruleDescription, Math.Abs(ruleInfoCount));

    public string GetToolTip() => CUtil.GetItemToolTipText(ruleName, Description);
}

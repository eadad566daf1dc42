namespace Q4;

/// <summary>Matches in which the golfers of two parties take turns on their balls.</summary>
public sealed partial class SwitchMatchManager : Singleton<SwitchMatchManager>
{
    readonly List<SwitchMatchRule> rules = [];

    /// <summary>The mode has been opened, and the player hasn't been there since.</summary>
    public static bool NotificationSwitchMatch { set => TickerModel.Instance.SetNode("SwitchMatchMode", value); }

    /// <summary>The menu's parameters, stored while the player changes to the other server.</summary>
    public Metadata? passingParams;

    /// <summary>Which rule the server has drawn.</summary>
    public uint currentRuleID;

    public void Parse()
    {
        rules.Clear();
        rules.AddRange(BinaryParser.StartLoadData<SwitchMatchRule>("SWITCH_MATCH_RULE_TABLE_data"));
    }

    /// <summary>If there is no rule with this number, the first one is used.</summary>
    public SwitchMatchRule? GetCurrentRule() => rules.Find(rule => rule.id == (int)currentRuleID) ?? rules.FirstOrDefault();
}

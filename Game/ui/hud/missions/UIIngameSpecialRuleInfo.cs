namespace Plumefrolic;

/// <summary>The special rules that the players of a clan war or a friendly round have agreed on.</summary>
public sealed class UIIngameSpecialRuleInfo : UIDrawer
{
    public SceneObject m_RuleIcon;

    public bool Initialized { get; private set; }

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            if (!Initialized) return;
            bool hasRules = (Room.IsClanWarMatchMode || Room.IsMultiFriendlyMatchGame)
                && SpecialRules.CurrentSpecialRuleInfos.Any(static rule => rule.display);
            CloseEnd(null);
            base.IsActive = value && hasRules;
        }
    }

    protected override void OnCreated() => Object.Active = false;

    public override void OnInitHole(byte holeIndex) => Init();

    public void Init()
    {
        SetRule();
        Initialized = true;
        CloseEnd(null);
    }

    /// <summary>Called when the rules of the room have changed.</summary>
    public void OnRefresh() => Init();

    public void SetRule() => ShowRules(m_RuleIcon);
}

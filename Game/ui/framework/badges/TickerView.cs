namespace Plumefrolic;

/// <summary>The dot on a button, shown while there is anything new behind it.</summary>
public sealed class TickerView : Component
{
    static readonly Color Red = Color.Parse("DF4526"), Yellow = Color.Parse("FFC736");

    /// <summary>The place behind the button.</summary>
    public string Path = "";

    /// <summary>More places to which the button leads.</summary>
    public string[] SubPaths = [];

    public Leaf m_Dot;

    /// <summary>Shown while an event runs there.</summary>
    [Optional] public SceneObject? m_Event;

    SecondTicker ticker;

    static TickerModel Model => TickerModel.Instance;

    public void SetPath(string path, params string[] subPaths)
    {
        (Path, SubPaths) = (path, subPaths);
        Refresh();
    }

    protected override void OnEnabled()
    {
        Model.Changed += Refresh;
        Refresh();
        ticker.HasTicked();
    }

    protected override void OnDisabled() => Model.Changed -= Refresh;

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Refresh();
    }

    void Refresh()
    {
        eTickerType state = Path == "" ? eTickerType.NONE : Model.GetNode(Path);
        bool hasEvent = Path != "" && Model.HasEvent(Path);
        foreach (string subPath in SubPaths)
        {
            if (state != eTickerType.YELLOW && Model.GetNode(subPath) is not eTickerType.NONE and var subState) state = subState;
            hasEvent |= Model.HasEvent(subPath);
        }
        m_Dot.Object.Active = state != eTickerType.NONE;
        m_Dot.Face = state == eTickerType.YELLOW ? Yellow : Red;
        m_Event?.Active = hasEvent;
    }
}

namespace Plumefrolic;

/// <summary>Tells which stroke is being watched, while the shot button that says so at address is gone.</summary>
public sealed class UIPlayerTurn : UIGameBase
{
    public Q4Text m_ShotCount;

    public int ShotCount { get; set; } = 1;

    protected override void OnCreated() => Object.Active = false;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && Room.CountsStrokes;
            if (value) m_ShotCount.text = CUtil.GetOrdinalNumber(ShotCount);
        }
    }
}

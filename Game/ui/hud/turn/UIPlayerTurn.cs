namespace Plumefrolic;

/// <summary>Shows the number of the watched stroke while the shot button, which shows it otherwise, is hidden.</summary>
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

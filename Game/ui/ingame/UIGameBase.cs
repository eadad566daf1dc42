namespace Plumefrolic;

/// <summary>A part of the in-round screen. The screen finds its parts by class, shows and hides them, and tells them of each hole.</summary>
public abstract class UIGameBase : Component
{
    protected static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public virtual bool IsActive
    {
        get => Object.Active;
        set => Object.Active = value;
    }

    public virtual void OnInitHole(byte holeIndex) { }

    public virtual void OnInitFinish(byte holeIndex) { }

    public virtual void OnExitHole() { }
}

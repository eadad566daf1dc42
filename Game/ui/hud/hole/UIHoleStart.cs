namespace Plumefrolic;

/// <summary>Announces the hole for a few seconds while the camera shows it.</summary>
public sealed class UIHoleStart : UIGameBase
{
    const float SHOWTIME = 3f;

    public Lettering m_Hole;
    public Lettering m_Par;

    float m_fRemainTime;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            if (value) Fill();
            base.IsActive = value;
        }
    }

    void Fill()
    {
        CTerrain terrain = CTerrain.Instance;
        m_Hole.Content = $"HOLE {terrain.GetHoleNumber()}";
        m_Par.Content = $"PAR {terrain.GetParNumber()}";
        m_fRemainTime = SHOWTIME;
        SoundManager.Instance?.PlayGameSE("SE_ingame_hole_info", 1f);
    }

    protected override void OnFrame()
    {
        if (m_fRemainTime <= 0f) return;
        m_fRemainTime -= Clock.Delta;
        if (m_fRemainTime <= 0f) IsActive = false;
    }
}

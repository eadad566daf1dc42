namespace Plumefrolic;

/// <summary>What a caddie says after the player has done something for it.</summary>
public sealed class UICaddieTalk : Component
{
    const float DisplayDuration = 3f;

    public SceneObject m_Bubble;
    public Q4Text m_Line;

    float timeLeft;

    protected override void OnEnabled() => m_Bubble.Active = false;

    /// <param name="occasion">JOIN, FED or GROWN.</param>
    public void Say(eCADDIE_TYPE caddie, string occasion)
    {
        m_Bubble.Active = true;
        m_Line.TextKey = $"CADDIE_{caddie}_{occasion}";
        timeLeft = DisplayDuration;
    }

    /// <summary>Called when another caddie is selected, which didn't say this.</summary>
    public void Hide() => m_Bubble.Active = false;

    protected override void OnFrame()
    {
        if (timeLeft > 0f && (timeLeft -= Clock.Delta) <= 0f) m_Bubble.Active = false;
    }
}

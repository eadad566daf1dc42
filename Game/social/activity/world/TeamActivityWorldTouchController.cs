using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>The drawn world of the campus. It can be dragged, and its places can be clicked.</summary>
public sealed class TeamActivityWorldTouchController : Component
{
    /// <summary>The smallest scale of the world. Larger screens enlarge it, because there is nothing beyond its edges.</summary>
    const float MinScale = 0.82f;

    /// <summary>The distance from the centre to the highest signs. At any scale, these are below the top bar.</summary>
    const float HighestSignDistance = 290f;

    public UIRect m_World;
    public TeamActivityWorldPlace[] m_Places;

    Vector2 targetDelta;
    float changeFactor;
    TeamActivityWorldPlace? pressedPlace;

    public event Action<eCAMPUS_PLACE>? OnClickPlaceCallback;

    /// <summary>The only place that can be clicked while a guide points at it. The world can't be moved then, either.</summary>
    public eCAMPUS_PLACE? OnlyPlace { get; set; }

    public TeamActivityWorldPlace GetPlaceObject(eCAMPUS_PLACE place) => Array.Find(m_Places, worldPlace => worldPlace.m_Place == place)!;

    protected override void OnEnabled()
    {
        Screen.Resized += FitToScreen;
        FitToScreen();
        if (UIManager.Instance is not { } uiManager) return;
        uiManager.TouchOnPressPositionCallback += Press;
        uiManager.TouchOnDragCallback += Drag;
        uiManager.TouchOnUpCallback += Release;
        uiManager.TouchOnClickCallback += Click;
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= FitToScreen;
        if (UIManager.Instance is not { } uiManager) return;
        uiManager.RemoveInputBlock(Object.Name);
        uiManager.TouchOnPressPositionCallback -= Press;
        uiManager.TouchOnDragCallback -= Drag;
        uiManager.TouchOnUpCallback -= Release;
        uiManager.TouchOnClickCallback -= Click;
    }

    void FitToScreen()
    {
        Vector2 scales = UISpace.Size / m_World.Size;
        float scale = Math.Max(MinScale, Math.Max(scales.X, scales.Y));
        m_World.LocalScale = new Vector3(scale);
        m_World.AnchoredPosition = new Vector2(0f, (MinScale - scale) * HighestSignDistance);
        MoveCamera(Vector2.Zero);
    }

    /// <summary>Moves the view, up to the edges of the world.</summary>
    /// <param name="delta">Pixels.</param>
    public void MoveCamera(Vector2 delta)
    {
        Vector2 maxOffset = (m_World.Size * m_World.LocalScale.X - UISpace.Size) / 2f;
        m_World.AnchoredPosition = Vector2.Clamp(m_World.AnchoredPosition - delta / UISpace.Scale, -maxOffset, maxOffset);
    }

    /// <summary>Moves the view by the same distance, but smoothly, and fastest at the beginning.</summary>
    /// <param name="factor">The share of the distance that each frame leaves to the next one.</param>
    public void SetTargetDelta(Vector2 delta, float factor) => (targetDelta, changeFactor) = (delta, factor);

    protected override void OnFrame()
    {
        if (targetDelta == Vector2.Zero) return;
        Vector2 deltaLeft = targetDelta.Length() < 1f ? Vector2.Zero : targetDelta * changeFactor;
        MoveCamera(targetDelta - deltaLeft);
        targetDelta = deltaLeft;
    }

    /// <summary>Finds the place at a point. Places further down on the screen are in front.</summary>
    TeamActivityWorldPlace? FindPlace(Vector2 touch)
    {
        TeamActivityWorldPlace? found = null;
        foreach (TeamActivityWorldPlace place in m_Places)
            if (place.Covers(touch with { Y = Screen.Height - touch.Y })
                && (found is null || place.Transform.SiblingIndex > found.Transform.SiblingIndex))
                found = place;
        return OnlyPlace is null || found?.m_Place == OnlyPlace ? found : null;
    }

    void Press(Vector2 touch)
    {
        pressedPlace = FindPlace(touch);
        pressedPlace?.IsPressed = true;
    }

    void Drag(Vector2 delta)
    {
        if (OnlyPlace is not null) return;
        targetDelta = Vector2.Zero;
        MoveCamera(delta);
        Release();
    }

    void Release() => pressedPlace?.IsPressed = false;

    void Click(Vector2 touch)
    {
        if (FindPlace(touch) is { } place) StartRoutine(EnterPlace(place));
    }

    IEnumerator EnterPlace(TeamActivityWorldPlace place)
    {
        UISound.PlayClick(place.Object);
        UIManager.Instance?.AddInputBlock(Object.Name);
        place.m_Hop.Play("HOP");
        yield return Wait.Until(() => !place.m_Hop.Playing);
        UIManager.Instance?.RemoveInputBlock(Object.Name);
        OnClickPlaceCallback?.Invoke(place.m_Place);
    }
}

using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A tooltip above an icon, or below it if there is no room. It follows scrolling lists. All icons share it, and any press closes it.
/// </summary>
public class UIMiniTooltip : Component
{
    const float Gap = 8f;
    const float Margin = 12f;

    public Q4Text tooltipText;

    UIRect target, layer;

    internal static T? Open<T>(string template, UIRect target, Action<T> fill) where T : UIMiniTooltip
    {
        if (UIManager.Instance is not { } manager) return null;
        UIRect layer = Windows.GetRoot(manager.FindCanvasLayerOfUITransform(target));
        if (CEngine.ShowPrefabUI(layer, template, PathData.UI_PREFAB_PATH, setactive: true)?.Get<T>() is not { } tooltip) return null;
        fill(tooltip);
        Layouts.Rebuild(tooltip.Object);
        (tooltip.target, tooltip.layer) = (target, layer);
        tooltip.SetLayout();
        return tooltip;
    }

    protected override void OnLateFrame()
    {
        if (target == null || !target.Object.ActiveInScene || UIMiniTooltipLauncher.HasNewPress) Object.Active = false;
        else SetLayout();
    }

    void SetLayout()
    {
        Area icon = target.Bounds;
        Vector2 topCenter = ToLayer(new Vector2(icon.Center.X, icon.Top));
        Vector2 maxOffset = (layer.Size - Rect.Size) / 2f - new Vector2(Margin);
        float height = topCenter.Y + Gap + Rect.Size.Y / 2f;
        if (height > maxOffset.Y) height = ToLayer(new Vector2(icon.Center.X, icon.Y)).Y - Gap - Rect.Size.Y / 2f;
        Rect.AnchoredPosition = new Vector2(Math.Clamp(topCenter.X, -maxOffset.X, maxOffset.X), height);

        Vector2 ToLayer(Vector2 point)
        {
            Vector3 layerPoint = layer.ToLocalPoint(target.ToWorldPoint(new Vector3(point, 0f)));
            return new Vector2(layerPoint.X, layerPoint.Y) - layer.Bounds.Center;
        }
    }
}

namespace Plumefrolic;

/// <summary>A dot for each page of a list that snaps; the one for the present page is filled.</summary>
public sealed class UIPageDots : Component
{
    /// <summary>What the pages lie in.</summary>
    public SceneObject m_List;

    /// <summary>The pattern: on while its page is shown.</summary>
    public Toggle m_Dot;

    (int Page, int Pages) shown = (-1, -1);

    IPaged Paged => field ??= m_List.Get<IPaged>()!;

    protected override void OnLateFrame()
    {
        (int Page, int Pages) now = (Paged.CurIndex, Paged.MaxIndex + 1);
        if (now == shown) return;
        shown = now;
        List<Toggle> dots = UIUtil.ResizeChildren<Toggle>(m_Dot.Transform.Parent!, now.Pages);
        for (int i = 0; i < now.Pages; i++) dots[i].SetQuietly(i == now.Page);
    }
}

/*
 * Ties a toggle to a golfer: Show stores the golfer and the callback, which must happen before the
 * toggle turns on, since the handler then calls it.
 */
namespace Plumefrolic;

/// <summary>One of several golfers whose items can be shown.</summary>
public sealed class UITeamActivityNoticeToggleItem : Component
{
    public Image m_characterImage;

    eCHAR_TYPE shownGolfer;
    Action<eCHAR_TYPE> onChosen;

    protected override void OnCreated() => Object.Get<Q4Toggle>()!.Changed.Add(isOn =>
    {
        if (isOn) onChosen(shownGolfer);
    });

    public void Show(eCHAR_TYPE golfer, Action<eCHAR_TYPE> callback)
    {
        (shownGolfer, onChosen) = (golfer, callback);
        UIUtil.ShowGolferIcon(golfer, m_characterImage);
    }
}

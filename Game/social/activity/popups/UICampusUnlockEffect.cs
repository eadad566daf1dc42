/*
 * Plays the unlock animation for the place named in the metadata and then closes itself. OnCreated
 * turns off closing by back button and background, so the end of the animation is what closes the
 * window.
 */
using System.Collections;

namespace Plumefrolic;

/// <summary>Shows how a place of the campus gets its colours when it opens.</summary>
public sealed class UICampusUnlockEffect : UIPopupBase
{
    public Image LockImage;
    public Image UnlockImage;
    public Q4Text m_titleText;
    public ClipPlayer unlockAnimation;

    protected override void OnCreated()
    {
        base.OnCreated();
        (enableBackButtonTouchClose, enableBackgroundClose) = (false, false);
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eCAMPUS_PLACE place = metadata.Get("placeType", eCAMPUS_PLACE.NONE);
        foreach (Image image in (ReadOnlySpan<Image>)[LockImage, UnlockImage])
            UIUtil.ChangeSprite($"{PathData.UI_PATH}CAMPUS/", $"{place}", image);
        m_titleText.text = CTextData.GetTextFormat("TEAM_ACTIVITY_18", CTextData.GetText(Campus.GetPlaceNameKey(place)));
        StartRoutine(Play());
    }

    IEnumerator Play()
    {
        unlockAnimation.Play("UNLOCK");
        // Play must come before this wait; otherwise nothing would be playing yet and the window
        // would close immediately.
        yield return Wait.Until(() => !unlockAnimation.Playing);
        Close(isForceClose: true);
    }
}

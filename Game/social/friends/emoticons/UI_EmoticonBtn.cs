/*
 * Shows one entry of the emoticon list and reports clicks on it. The page builds the entries,
 * including the callback, so the cell itself only looks up whether the player owns the emoticon.
 * Emoticons that aren't owned stay clickable, which lets the player read how to get them.
 */
namespace Plumefrolic;

/// <summary>A picture or a phrase to choose.</summary>
public sealed class UI_EmoticonBtn : InfinityCell<EmoticonEntry>
{
    static readonly Color Missing = Color.Parse("#12303A45");

    [Optional] public Image? m_Picture;
    [Optional] public Q4Text? textItem;
    public SceneObject newItemObj;
    public SceneObject checkerObj;
    public SceneObject selectObj;
    public SceneObject notHaveObj;

    EmoticonEntry entry;

    protected override void Show(EmoticonEntry newEntry)
    {
        entry = newEntry;
        EmoticonData emoticon = newEntry.Emoticon;
        Object.Name = $"Emoticon{emoticon.mId}";
        bool isOwned = Emoticons.HasPlayerEmoticon(emoticon.mId);
        // Picture and text are both optional, so the same class serves cells that have only one of
        // them.
        if (m_Picture is not null)
        {
            UIUtil.ShowPicture(emoticon.Picture, m_Picture);
            m_Picture.Color = isOwned ? Color.White : Missing;
        }
        textItem?.TextKey = emoticon.text;
        newItemObj.Active = emoticon.is_new;
        checkerObj.Active = newEntry.IsInSlot;
        selectObj.Active = newEntry.IsChosen;
        notHaveObj.Active = !isOwned;
    }

    public void OnClickEmoticon() => entry.OnPicked(entry.Emoticon);
}

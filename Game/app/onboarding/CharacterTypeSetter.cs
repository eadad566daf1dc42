namespace Plumefrolic;

/// <summary>A button that picks one golfer.</summary>
public sealed class CharacterTypeSetter : Component
{
    public eCHAR_TYPE charType = eCHAR_TYPE.NONE;
    public SceneObject selectLineObject;

    public Action<eCHAR_TYPE>? LeaderSelectCallback { get; set; }

    public bool IsActive { set => selectLineObject.Active = value; }

    public void OnClickCharacterSelect() => LeaderSelectCallback?.Invoke(charType);
}

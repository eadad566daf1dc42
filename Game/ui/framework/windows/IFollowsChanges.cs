namespace Plumefrolic;

/// <summary>A part of a window that is drawn anew with it.</summary>
public interface IFollowsChanges
{
    void Refresh();
}

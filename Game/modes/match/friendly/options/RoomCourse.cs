namespace Plumefrolic;

/// <summary>A course that a room can play; 0 for any.</summary>
public readonly record struct RoomCourse(int Index, int Tee, bool IsChosen, Action<int> Picked);

namespace Engine;

/// <summary>A short motion of an object and those below it, written in a template or shared by name.</summary>
[TemplateRecord]
public sealed class Clip
{
    public string Name = "";

    /// <summary>Seconds; 0 to end with the last key.</summary>
    public float Duration;

    public WrapMode Wrap = WrapMode.Once;

    public List<ClipTrack> Tracks = [];

    public List<ClipMark> Marks = [];

    /// <summary>The actual duration in seconds.</summary>
    public float Length
    {
        get
        {
            if (Duration > 0f) return Duration;
            float length = 0f;
            foreach (ClipTrack track in Tracks) length = Math.Max(length, track.Length);
            foreach (ClipMark mark in Marks) length = Math.Max(length, mark.Time);
            return length;
        }
    }
}

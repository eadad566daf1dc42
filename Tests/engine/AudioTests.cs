using System.Numerics;
using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>There are no speakers here, but what plays and when it ends must be the same as with them.</summary>
public sealed class AudioTests : WorldTest
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-audio-").FullName;
    readonly AudioSource source;

    public AudioTests()
    {
        File.WriteAllBytes(Path.Combine(folder, "second.wav"), WaveFile.Write(new double[8000], 8000));
        File.WriteAllBytes(Path.Combine(folder, "broken.wav"), WaveFile.Write(new double[8000], 8000)[..500]);
        Assets.Open(folder);
        Clip = Assets.Load<AudioClip>("second")!;
        source = new SceneObject("Bird").Add<AudioSource>();
        source.Clip = Clip;
    }

    AudioClip Clip { get; }

    public override void Dispose()
    {
        base.Dispose();
        Assets.Clear();
        Directory.Delete(folder, recursive: true);
    }

    static void Advance(float seconds)
    {
        for (int i = 0; i < seconds * 10; i++) Loop.Step(0.1f);
    }

    [Fact]
    public void A_clip_ends_after_its_duration_without_counting_pauses()
    {
        source.Play();
        Advance(0.5f);
        source.Pause();
        Assert.False(source.Playing);
        Advance(3f);
        source.Resume();
        Advance(0.4f);
        Assert.True(source.Playing);
        Advance(0.2f);
        Assert.False(source.Playing);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_or_hidden()
    {
        source.Loop = true;
        source.Play();
        Advance(5f);
        Assert.True(source.Playing);
        source.Object.Active = false;
        Assert.False(source.Playing);
        source.Object.Active = true; // it plays on start
        Assert.True(source.Playing);
        Advance(0.5f);
        source.Loop = false; // the current pass is played to its end
        Assert.True(source.Playing);
        Advance(0.6f);
        Assert.False(source.Playing);
    }

    [Fact]
    public void Clips_overlap_up_to_a_limit()
    {
        AudioPlayback first = source.PlayOnce(Clip, 1f);
        Advance(0.1f);
        AudioPlayback highPitched = source.PlayOnce(Clip, 1f, pitch: 2f);
        Advance(0.6f);
        Assert.True(first.Playing);
        Assert.False(highPitched.Playing);
        AudioPlayback[] others = [.. Enumerable.Range(0, 4).Select(_ => source.PlayOnce(Clip, 1f))];
        Assert.False(first.Playing);
        first.Stop();
        Assert.All(others, playback => Assert.True(playback.Playing));
    }

    [Fact]
    public void Distance_matters_only_for_sources_with_a_range()
    {
        var listener = new SceneObject("Ears");
        listener.Add<AudioListener>();
        listener.Transform.Position = new Vector3(30, 0, 40);
        Assert.Equal(1f, AudioListener.GetLoudness(Vector3.Zero, 0f));
        Assert.Equal(1f, AudioListener.GetLoudness(Vector3.Zero, 50f));
        Assert.Equal(0.2f, AudioListener.GetLoudness(Vector3.Zero, 10f), 1e-5f);
    }

    [Fact]
    public void A_damaged_file_is_reported_and_skipped()
    {
        var logLines = new List<string>();
        void CollectLine(LogLevel level, string text) => logLines.Add($"{level}: {text}");
        Log.Written += CollectLine;
        Assert.Null(Assets.Load<AudioClip>("broken"));
        Log.Written -= CollectLine;
        Assert.Equal("Error: broken.wav can't be used: the WAV file is cut off", Assert.Single(logLines));
    }
}

/*
 * Turns a track into the bytes of an Ogg Vorbis file and back. Encode sends the headers, then the
 * sound in chunks, through the encoder; packets go into the stream and finished pages into memory.
 * Decode reads interleaved samples until none come and parts them into left and right.
 */
using NVorbis;
using OggVorbisEncoder;

namespace Tollmire.Content.Sounds;

/// <summary>Ogg Vorbis files, and what comes out of them again.</summary>
static class Ogg
{
    const float Quality = 0.4f;

    /// <summary>The encoder swallows its first frames. So the last ones of a loop, or silence, go in front.</summary>
    const int Swallowed = 1024;

    const int Chunk = 1024;

    public static byte[] Encode(Track track)
    {
        var info = VorbisInfo.InitVariableBitRate(2, Waves.Rate, Quality);
        var stream = new OggStream(1);
        var comments = new Comments();
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        var file = new MemoryStream();
        // Forces the headers out, so that sound starts on a page of its own, as the format
        // demands.
        Write(force: true);

        var state = ProcessingState.Create(info);
        var buffer = new float[2][];
        // Starts before zero for the frames that get swallowed: 2500 frames go in as chunks from
        // -1024, 0, 1024 and 2048, the last with 452.
        for (int at = -Swallowed; at < track.Length; at += Chunk)
        {
            int count = Math.Min(Chunk, track.Length - at);
            buffer[0] = new float[count];
            buffer[1] = new float[count];
            for (int i = 0; i < count; i++)
            {
                int from = at + i;
                if (from < 0)
                {
                    if (!track.Ring) continue;
                    // Frame -1 of a ring is its last one. A ring needs at least 1024 frames, or
                    // the index stays negative.
                    from += track.Length;
                }
                buffer[0][i] = track.Left[from];
                buffer[1][i] = track.Right[from];
            }
            state.WriteData(buffer, count);
            Packets();
        }
        state.WriteEndOfStream();
        Packets();
        // Pages that are not yet full come out only when forced.
        Write(force: true);
        return file.ToArray();

        void Packets()
        {
            while (!stream.Finished && state.PacketOut(out OggPacket packet))
            {
                stream.PacketIn(packet);
                Write(force: false);
            }
        }

        void Write(bool force)
        {
            while (stream.PageOut(out OggPage page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }

    /// <summary>
    /// The caller must say whether the track is a ring, since Encode writes no comment about it.
    /// </summary>
    public static Track Decode(byte[] bytes, bool ring)
    {
        using var reader = new VorbisReader(new MemoryStream(bytes));
        // Very short files give a little more than they promise.
        var samples = new float[2 * (reader.TotalSamples + 2 * Swallowed)];
        int filled = 0;
        // One read may give less than asked for, so it goes on until nothing comes.
        for (int count; (count = reader.ReadSamples(samples, filled, samples.Length - filled)) > 0;) filled += count;
        var track = new Track(filled / 2, ring);
        for (int i = 0; i < track.Length; i++) (track.Left[i], track.Right[i]) = (samples[2 * i], samples[2 * i + 1]);
        return track;
    }
}

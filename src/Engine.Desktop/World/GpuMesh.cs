using Farshot.Engine.Models;

namespace Farshot.Engine.Desktop.World;

/// <summary>Vertex and index buffers of a mesh.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    /// <summary>Bytes per instance: three rows of its matrix and a colour.</summary>
    public const int InstanceSize = 52;

    private readonly GpuBuffer vertices = new(Gl.ArrayBuffer);
    private readonly GpuBuffer indices = new(Gl.ElementArrayBuffer);
    private readonly uint layout;
    private readonly int indexType;

    public GpuMesh(MeshData data)
    {
        layout = NewLayout();
        vertices.Store<Vertex>(data.Vertices);
        DescribeVertices();
        if (data.Vertices.Length <= ushort.MaxValue + 1)
        {
            indices.Store<ushort>(Array.ConvertAll(data.Indices, static index => (ushort)index));
            indexType = Gl.UShort;
        }
        else
        {
            indices.Store<uint>(data.Indices);
            indexType = Gl.UInt;
        }
        IndexCount = data.Indices.Length;
        Gl.BindVertexArray(0);
    }

    public int IndexCount { get; }

    public void Draw()
    {
        Gl.BindVertexArray(layout);
        Gl.DrawElements(Gl.Triangles, IndexCount, indexType, 0);
    }

    /// <summary>Draws instances; <paramref name="instancedLayout"/> comes from <see cref="LayoutWith"/>.</summary>
    public void Draw(uint instancedLayout, GpuBuffer instances, int first, int count)
    {
        Gl.BindVertexArray(instancedLayout);
        if (Gl.TryDrawFrom(first, count, IndexCount, indexType)) return;
        DescribeInstances(instances, first);
        Gl.DrawElementsInstanced(Gl.Triangles, IndexCount, indexType, 0, count);
    }

    /// <summary>Creates a vertex array of this mesh with an instance buffer. The caller deletes it.</summary>
    public uint LayoutWith(GpuBuffer instances)
    {
        var id = NewLayout();
        Gl.BindBuffer(Gl.ArrayBuffer, vertices.Id);
        DescribeVertices();
        Gl.BindBuffer(Gl.ElementArrayBuffer, indices.Id);
        for (uint attribute = 6; attribute < 10; attribute++)
        {
            Gl.EnableVertexAttribArray(attribute);
            Gl.VertexAttribDivisor(attribute, 1);
        }
        DescribeInstances(instances, 0);
        Gl.BindVertexArray(0);
        return id;
    }

    public void Dispose()
    {
        var id = layout;
        Gl.DeleteVertexArrays(1, &id);
        vertices.Dispose();
        indices.Dispose();
    }

    private static uint NewLayout()
    {
        uint id;
        Gl.GenVertexArrays(1, &id);
        Gl.BindVertexArray(id);
        return id;
    }

    private static void DescribeVertices()
    {
        for (uint attribute = 0; attribute < 6; attribute++) Gl.EnableVertexAttribArray(attribute);
        Gl.VertexAttribPointer(0, 3, Gl.Float, 0, Vertex.Size, 0);
        Gl.VertexAttribPointer(1, 4, Gl.Int2101010, 1, Vertex.Size, 12);
        Gl.VertexAttribPointer(2, 4, Gl.Byte, 1, Vertex.Size, 16);
        Gl.VertexAttribPointer(3, 2, Gl.Half, 0, Vertex.Size, 20);
        Gl.VertexAttribIPointer(4, 4, Gl.Byte, Vertex.Size, 24);
        Gl.VertexAttribPointer(5, 4, Gl.Byte, 1, Vertex.Size, 28);
    }

    /// <summary>Points the attributes to an instance.</summary>
    private static void DescribeInstances(GpuBuffer instances, int first)
    {
        Gl.BindBuffer(Gl.ArrayBuffer, instances.Id);
        var start = (nint)first * InstanceSize;
        for (var row = 0; row < 3; row++) Gl.VertexAttribPointer((uint)(6 + row), 4, Gl.Float, 0, InstanceSize, start + row * 16);
        Gl.VertexAttribPointer(9, 4, Gl.Byte, 1, InstanceSize, start + 48);
    }
}

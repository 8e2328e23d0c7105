using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Xunit;

namespace Farshot.Game.Tests.Core;

public sealed class AttributeHandlerTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public AttributeHandlerTests() => game.Host.Install(CoreInstaller.Install);

    public void Dispose() => game.Dispose();
}
